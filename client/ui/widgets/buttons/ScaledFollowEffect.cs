using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Follows the position and rotation of a sprite.</summary>
public class ScaledFollowEffect : Component
{
    public SpriteWidget? origin;

    private void OnFrame()
    {
        if (origin != null) Transform.SetPositionAndRotation(origin.Transform.Position, origin.Transform.Rotation);
    }
}
