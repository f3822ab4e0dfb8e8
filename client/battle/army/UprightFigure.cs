using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Keeps a standing figure upright inside a unit that turns as if it were seen from above.</summary>
public class UprightFigure : Component
{
    private void OnLateFrame()
    {
        if (Transform.Rotation != Quaternion.Identity) Transform.Rotation = Quaternion.Identity;
    }
}
