using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Arranges the elements below its object side by side.</summary>
public sealed class HorizontalLayout : Component
{
    [Authored] public float Spacing { get; set; }

    /// <summary>The margins between the rectangle's edges and the elements: left, bottom, right, top.</summary>
    [Authored] public Vector4 Padding { get; set; }
    [Authored] public TextAnchor Alignment { get; set; }

    private void OnLateFrame() => Arrange();

    public void Arrange()
    {
        if (Transform is not RectTransform own) return;
        float width = -Spacing;
        foreach (var child in own.Children)
            if (child is RectTransform { SceneObject.ActiveSelf: true } element) width += element.Rect.Width + Spacing;

        var room = Rect.FromSides(own.Rect.XMin + Padding.X, own.Rect.YMin + Padding.Y, own.Rect.XMax - Padding.Z, own.Rect.YMax - Padding.W);
        float x = room.XMin + (room.Width - width) * ((int)Alignment % 3) * 0.5f, up = 1 - (int)Alignment / 3 * 0.5f;
        foreach (var child in own.Children)
        {
            if (child is not RectTransform { SceneObject.ActiveSelf: true } element) continue;
            var rect = element.Rect;
            var place = new Vector3(x - rect.X, room.YMin + (room.Height - rect.Height) * up - rect.Y, element.LocalPosition.Z);
            if (element.LocalPosition != place) element.LocalPosition = place;
            x += rect.Width + Spacing;
        }
    }
}
