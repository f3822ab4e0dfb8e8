using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The 2D picture of a figure whose parent is rotated like a 3D model. The picture always faces the camera, and is mirrored when
/// the parent faces the other side of the screen.
/// </summary>
public class FlatFigure : Component
{
    /// <summary>Whether the figure in the picture looks to the left.</summary>
    public bool facesLeft;

    private int _placedAt = -1;

    private void OnLateFrame()
    {
        if (Transform.Parent is not { } parent || parent.Version == _placedAt) return;
        _placedAt = parent.Version;
        Transform.Rotation = MapPicture.Upright;
        // The x axis of the world points to the left side of the screen. For vertical directions, the picture is not changed.
        float leftward = parent.Forward.X;
        if (MathF.Abs(leftward) < 0.05f) return;
        var scale = Transform.LocalScale;
        Transform.LocalScale = scale with { X = MathF.CopySign(scale.X, leftward > 0 == facesLeft ? 1 : -1) };
    }
}
