/*
 * Creates canvas elements from code. Element makes the placed rectangle, and Image and Text add
 * their component to it.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Creates the parts of a canvas. Positions are those of their centers, relative to the parent.</summary>
internal static class CanvasParts
{
    public static RectTransform Element(Transform parent, float x, float y, float width, float height)
    {
        var made = new SceneObject("element").AddComponent<RectTransform>();
        // The parent comes first, so that size and position are then set relative to it.
        made.SetParent(parent, keepWorldPlacement: false);
        (made.SizeDelta, made.AnchoredPosition) = (new Vector2(width, height), new Vector2(x, y));
        return made;
    }

    public static CanvasImage Image(Transform parent, string sprite, float x, float y, float width, float height)
    {
        var image = Element(parent, x, y, width, height).AddComponent<CanvasImage>();
        image.Sprite = BuiltInAssets.Load<SpriteAtlas>("UI/Kit")!.GetSprite(sprite);
        // A sprite with a border is cut into nine parts, which keeps its corners undistorted at
        // any size.
        if (image.Sprite?.Border != Vector4.Zero) image.Type = SpriteType.NineSlice;
        return image;
    }

    public static CanvasText Text(Transform parent, string text, float x, float y, float width, float height, float size)
    {
        var made = Element(parent, x, y, width, height).AddComponent<CanvasText>();
        made.Text = text;
        made.FontSize = size;
        made.Alignment = TextAnchor.MiddleCenter;
        made.Color = UiKit.Bone;
        // Lets clicks through to what lies below, such as the button that a text labels.
        made.RaycastTarget = false;
        return made;
    }
}
