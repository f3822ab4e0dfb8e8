namespace Cinderhold.Engine;

/// <summary>The physical settings of an object. There is no simulation, so they are only stored.</summary>
public sealed class RigidBody : Component
{
    [Authored] public bool FreezeRotation { get; set; }
}
