namespace Cinderhold.Engine;

/// <summary>The body of something in the flat world. Nothing there pushes or pulls, so it only keeps what it is told.</summary>
public sealed class RigidBody : Component
{
    [Authored] public bool FreezeRotation { get; set; }
}
