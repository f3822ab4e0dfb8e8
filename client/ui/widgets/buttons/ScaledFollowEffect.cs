using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Stays on a sprite wherever that moves.</summary>
public class ScaledFollowEffect : Component
{
    public SpriteWidget? origin;

    private void OnFrame()
    {
        if (origin != null) Transform.SetPositionAndRotation(origin.Transform.Position, origin.Transform.Rotation);
    }
}
