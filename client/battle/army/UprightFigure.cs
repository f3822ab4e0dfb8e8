using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Keeps a standing figure upright while its parent unit rotates.</summary>
public class UprightFigure : Component
{
    private void OnLateFrame()
    {
        if (Transform.Rotation != Quaternion.Identity) Transform.Rotation = Quaternion.Identity;
    }
}
