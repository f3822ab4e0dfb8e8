/*
 * Puts grids of icons into panels that are too small for them, so that the clipping shows. Region
 * makes a clipped panel and Tile fills it; one region is nested in another, and a separate panel
 * is cut by a star-shaped mask instead. Build creates everything and keeps the nested panel in
 * _inner, which the second step moves to show that both clippings still apply.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows how panels clip their content: at their edges, within other panels, and outside of a mask.</summary>
public sealed class ClippingScene : VisualScene
{
    private Panel _inner = null!;
    private UiKit _kit = null!;

    public override string About => "a panel with soft edges, one within another, and pictures behind a mask";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("stands", static () => { }),
        new("moves", () => _inner.Transform.LocalPosition += new Vector3(120, 60, 0)),
    ];

    public override void Build()
    {
        _kit = new UiKit();
        var top = _kit.Panel.Transform;

        UiKit.Label(top, "Soft edges", 0, 840, 44);
        // The grid of 6 by 4 reaches 490 to each side and 290 up and down, beyond the 450 and 210
        // of the region.
        var soft = Region(top, 0, 560, new(0, 0, 900, 420), new(80));
        Tile(soft.Transform, 6, 4);

        UiKit.Label(top, "A panel within another", 0, 260, 44);
        var outer = Region(top, 0, -20, new(0, 0, 900, 420), new(4));
        _kit.Sprite(outer.Transform, "panel", 0, 0, 900, 420, -1);
        // Its right edge is at 250 + 300 = 550 and its top at 60 + 180 = 240, so the outer panel,
        // ending at 450 and 210, cuts it too.
        _inner = Region(outer.Transform, 250, 60, new(0, 0, 600, 360), new(4));
        Tile(_inner.Transform, 4, 3);

        UiKit.Label(top, "A mask", 0, -320, 44);
        var masked = UiKit.AddPanel(top, "masked", 5);
        masked.Transform.LocalPosition = new Vector3(0, -600, 0);
        var mask = UiKit.Add(masked.Transform, "mask").AddComponent<Mask>();
        (mask.mainTexture, mask.depth) = (Star(), -100);
        mask.SetDimensions(480, 480);
        _kit.Sprite(masked.Transform, "button-normal", 0, 0, 900, 600, -1);
        Tile(masked.Transform, 6, 4);
        // A panel of its own, with a higher depth than the masked one. Its heart lies outside the
        // star and shows that the mask doesn't affect later panels.
        var after = UiKit.AddPanel(top, "after", 6);
        _kit.Sprite(after.Transform, "icon-heart", 400, -600, 140, 140);
    }

    private static Panel Region(Transform parent, float x, float y, Vector4 region, Vector2 softness)
    {
        // One above the nearest panel, so nested regions are drawn over it. The parent must be a
        // panel or lie within one.
        var panel = UiKit.AddPanel(parent, "region", parent.GetComponentInParent<Panel>()!.depth + 1);
        panel.Transform.LocalPosition = new Vector3(x, y, 0);
        panel.ClipMode = PanelClipping.FadedEdges;
        panel.ViewArea = region;
        panel.EdgeFade = softness;
        return panel;
    }

    private void Tile(Transform parent, int columns, int rows)
    {
        for (int i = 0; i < columns * rows; i++)
        {
            // Centers the grid on the parent: six columns run from -2.5 * 170 = -425 to 425.
            float x = (i % columns - (columns - 1) / 2f) * 170, y = (i / columns - (rows - 1) / 2f) * 150;
            _kit.Sprite(parent, i % 2 == 0 ? "icon-coin" : "icon-heart", x, y, 130, 130);
        }
    }

    /// <summary>Creates a white star with five points on a transparent background.</summary>
    private static Texture2D Star()
    {
        const int Size = 256;
        var pixels = new byte[Size * Size * 4];
        for (int y = 0; y < Size; y++)
        {
            for (int x = 0; x < Size; x++)
            {
                // Maps the center of each pixel to the range from -1 to 1, with the middle of the
                // image at zero.
                var at = new Vector2(x + 0.5f, y + 0.5f) / Size * 2 - Vector2.One;
                // The angle is measured from the vertical axis in fifths of a circle, so turn is 0
                // at a point of the star and 1 midway between two. At 36 degrees the angle is 0.5,
                // which gives 1.
                float angle = MathF.Atan2(at.X, at.Y) / MathF.Tau * 5, turn = MathF.Abs(angle - MathF.Round(angle)) * 2;
                // The outline lies at radius 1 at the points and at 0.45 between them.
                byte seen = at.Length() < 1 - 0.55f * turn ? byte.MaxValue : (byte)0;
                // All four channels get the same value: opaque white or fully transparent.
                pixels.AsSpan((y * Size + x) * 4, 4).Fill(seen);
            }
        }
        var star = new Texture2D(0, 0);
        star.Take(Size, Size, pixels);
        return star;
    }

    private sealed class Mask : TextureWidget
    {
        private readonly Material _material = new("Unlit/Transparent Colored_Etc2 Mask");

        public override bool isMask => true;
        /// <summary>
        /// The setter ignores its value, so the widget keeps the mask material.
        /// </summary>
        public override Material? material { get => _material; set { } }
    }
}
