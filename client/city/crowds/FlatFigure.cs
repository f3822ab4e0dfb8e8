using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The flat picture of a figure that is turned like a round one. The picture keeps facing the camera, and is mirrored
/// when its parent's forward points to the other side of the screen.
/// </summary>
public class FlatFigure : Component
{
    /// <summary>True if the drawing looks to the left.</summary>
    public bool facesLeft;

    private int _placedAt = -1;

    private void OnLateFrame()
    {
        if (Transform.Parent is not { } parent || parent.Version == _placedAt) return;
        _placedAt = parent.Version;
        Transform.Rotation = MapPicture.Upright;
        // World x runs to the left of the screen. Straight up or down, the figure stays as it was.
        float leftward = parent.Forward.X;
        if (MathF.Abs(leftward) < 0.05f) return;
        var scale = Transform.LocalScale;
        Transform.LocalScale = scale with { X = MathF.CopySign(scale.X, leftward > 0 == facesLeft ? 1 : -1) };
    }
}
