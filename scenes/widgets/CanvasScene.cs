/*
 * Builds a sheet that fills the window and places samples of the canvas elements on it from top to
 * bottom. Nearly all parts come from CanvasParts, which centers them on their parent; the sheet
 * and the title then get other anchors. The scene has no steps of its own: what happens later
 * comes from the listeners attached here to the button and the heart, and from the components for
 * the text field and the overlay.
 */
using System.Numerics;
using Cinderhold.Engine;
using Puzzle.Core.View;

namespace Cinderhold.Scenes;

/// <summary>Shows elements of the canvas interface: images, texts, a mask, a button and a text field.</summary>
public sealed class CanvasScene : VisualScene
{
    public override string About => "a canvas over the whole window: the button counts its clicks, the field can be typed into";

    public override void Build()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.IsMain = true;
        camera.Orthographic = true;
        camera.OrthographicSize = 5;
        camera.BackgroundColor = UiKit.Night;
        var canvas = new SceneObject("canvas").AddComponent<Canvas>();
        canvas.FitsScreen = true;
        canvas.AddComponent<GraphicRaycaster>();

        // The size of 0 is only provisional. Anchors in opposite corners stretch the sheet with
        // the canvas, and the offsets leave a margin of 40 on each side.
        var sheet = CanvasParts.Image(canvas.Transform, "panel", 0, 0, 0, 0).Rectangle;
        sheet.AnchorMin = Vector2.Zero;
        sheet.AnchorMax = Vector2.One;
        sheet.OffsetMin = new Vector2(40);
        sheet.OffsetMax = new Vector2(-40);
        var title = CanvasParts.Text(sheet, "Canvas 画布", 0, -90, 600, 80, 56);
        title.Rectangle.AnchorMin = title.Rectangle.AnchorMax = new Vector2(0.5f, 1);
        // Set again after the anchors, because the position now counts from the top edge: 90 below
        // it.
        title.Rectangle.AnchoredPosition = new Vector2(0, -90);

        CanvasParts.Text(sheet, "Three things hang here side by side, and this line is broken where its rectangle ends.", 0, 560, 760, 160, 36);

        // The layout positions the three coins, so they are created at 0, 0. With their gaps they
        // take 3 * 140 + 2 * 40 = 500 of the 800 units.
        var row = CanvasParts.Element(sheet, 0, 280, 800, 160);
        (row.AddComponent<HorizontalLayout>().Spacing, row.GetComponent<HorizontalLayout>()!.Alignment) = (40, TextAnchor.MiddleCenter);
        foreach (float part in (float[])[1, 0.65f, 0.3f])
        {
            var image = CanvasParts.Image(row, "icon-coin", 0, 0, 140, 140);
            (image.Type, image.FillAmount) = (SpriteType.Partial, part);
        }

        // The hearts within reach beyond the mask: the left one spans -320 to -60, but the mask
        // begins at -210. The third heart is a child of the sheet and therefore stays whole.
        var hole = CanvasParts.Image(sheet, "slot", 0, -20, 420, 220);
        hole.AddComponent<CanvasMask>();
        CanvasParts.Image(hole.Transform, "icon-heart", -190, 60, 260, 260);
        CanvasParts.Image(hole.Transform, "icon-heart", 190, -60, 260, 260);
        CanvasParts.Image(sheet, "icon-heart", 340, -20, 140, 140);

        // Captured by the listener, which keeps the count between clicks.
        int clicks = 0;
        var button = CanvasParts.Image(sheet, "button-normal", 0, -330, 420, 130);
        var count = CanvasParts.Text(button.Transform, "0 clicks", 0, 0, 420, 130, 40);
        button.AddComponent<CanvasButton>().OnClick.AddListener(() => count.Text = $"{++clicks} clicks");

        var frame = CanvasParts.Image(sheet, "slot", 0, -590, 700, 110);
        var typed = CanvasParts.Text(frame.Transform, "", 0, 0, 640, 110, 40);
        typed.Alignment = TextAnchor.MiddleLeft;
        // Gets its text element before its text, so there is something to show the text in.
        var field = frame.AddComponent<CanvasInputField>();
        (field.TextElement, field.Text) = (typed, "Ashgate");
        AddOverlay(sheet);
    }

    /// <summary>
    /// Adds an overlay above two images. A tap on the heart is passed on, and the overlay stays; a tap on the coin removes the
    /// overlay.
    /// </summary>
    private static void AddOverlay(Transform sheet)
    {
        var heart = CanvasParts.Image(sheet, "icon-heart", -120, -760, 110, 110);
        heart.SceneObject.Name = "BattleItemClick";
        // Each release enlarges the heart by a tenth more, which makes visible that the tap got
        // through the overlay.
        UIEventListener.Get(heart.SceneObject).onUp = _ => heart.Transform.LocalScale *= 1.1f;
        CanvasParts.Image(sheet, "icon-coin", 120, -760, 110, 110);
        // Created after both images so that it lies above them, and wide enough to cover both.
        var shade = CanvasParts.Image(sheet, "shade", 0, -760, 700, 150);
        shade.AddComponent<ItemUsePost>();
        CanvasParts.Text(shade.Transform, "shaded", 0, 0, 200, 60, 30);
    }
}
