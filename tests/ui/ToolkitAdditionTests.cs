/*
 * Checks additions to the widget toolkit on a small simulated interface: keeping content within an
 * area, star shapes, masks, render order, the roots over the world and a row of icon and label.
 * Where render order matters, a test places widgets, steps _ui so that batches exist, and compares
 * their queues. Dispose also fails a test that left errors behind.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Widgets;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class ToolkitAdditionTests : IDisposable
{
    private readonly Interface _ui = new();

    public void Dispose()
    {
        HUDRoot.ResetStatic();
        Assert.Empty(_ui.Errors);
        _ui.Dispose();
    }

    /// <summary>
    /// The content begins at zero, so the result is also its new lower left corner: 50 by 50 ends
    /// up from -100 to -50 across and from 50 to 100 upwards, while a width of 300 runs from -100
    /// to 200.
    /// </summary>
    [Theory]
    [InlineData(50, 50, -100, 50)] // smaller than the area: to its upper left
    [InlineData(300, 50, -100, 50)] // wider: its right edge comes back
    [InlineData(50, 300, -100, -100)]
    public void Content_is_brought_into_its_area(float width, float height, float x, float y) =>
        Assert.Equal(new Vector2(x, y), ExUiMath.ConstrainRect(Vector2.Zero, new Vector2(width, height), new Vector2(-100), new Vector2(100)));

    /// <summary>
    /// The widget is 200 wide, so a value of 1 means 100 from the middle. The first point of four
    /// lies at 45 degrees, 0.7071 on both axes, and a value of 7 is held to 1.
    /// </summary>
    [Theory]
    [InlineData(5, 1, 0, 1)] // an odd star has a point at the top
    [InlineData(4, 1, 0.7071f, 0.7071f)] // an even one an edge, from its right end
    [InlineData(5, 0, 0, 0)]
    [InlineData(5, 7, 0, 1)]
    public void A_star_has_its_points_as_far_out_as_its_values_say(int points, float value, float x, float y)
    {
        var star = _ui.Widget<UIStarSprite>(0, 0, 200, 200);
        (star.PointsCount, star.NormalizedValue) = (points, [.. Enumerable.Repeat(value, points)]);
        var (vertices, uvs) = (new List<Vector3>(), new List<Vector2>());
        star.AddVertex(0, new Vector4(0, 0, 1, 1), star.drawingDimensions, vertices, uvs);
        Assert.Equal(x * 100, vertices[0].X, 1);
        Assert.Equal(y * 100, vertices[0].Y, 1);
    }

    [Fact]
    public void A_mask_without_a_picture_is_none()
    {
        var mask = _ui.Widget<UIMask>(0, 0, 100, 100, depth: 7);
        // The depth of 7 given above does not last: without a picture the mask has -100 after it
        // is enabled.
        Assert.Equal((false, -100), (mask.isMask, MaskDepth(mask)));
        mask.mainTexture = Texture2D.White;
        _ui.Step();
        Assert.True(mask.isMask && _ui.Panel.hasMask);

        static int MaskDepth(Widget widget)
        {
            widget.SceneObject.SetActive(false);
            widget.SceneObject.SetActive(true);
            return widget.depth;
        }
    }

    [Fact]
    public void Sprites_of_the_world_stand_among_widgets()
    {
        _ui.Widget<TextureWidget>(0, 0, 10, 10).mainTexture = Texture2D.White;
        var place = _ui.Widget<UIPlaceHolderWidget>(0, 0, 10, 10, depth: 5);
        var sprite = Interface.Add(place.Transform).AddComponent<SpriteRenderer>();
        var binding = place.AddComponent<UiSpriteRendererToWidget>();
        _ui.Step(3);
        Assert.Equal(place.Batch!.mRenderQueue, sprite.SortingOrder);
        Assert.True(sprite.SortingOrder > 3000);

        (binding.useCustom, sprite.SortingOrder) = (true, 1);
        // A new texture at depth 2 comes between the picture and the place, which gives the
        // binding a reason to number the sprite again; with useCustom it must leave the 1 alone.
        _ui.Widget<TextureWidget>(0, 0, 10, 10, depth: 2).mainTexture = new Texture2D(1, 1);
        _ui.Step(3);
        Assert.Equal(1, sprite.SortingOrder);
    }

    [Fact]
    public void An_invisible_widget_has_a_place_between_its_neighbors()
    {
        Widget[] widgets =
        [
            _ui.Widget<TextureWidget>(0, 0, 10, 10), _ui.Widget<UiInvisibleWidget>(0, 0, 10, 10, depth: 1),
            _ui.Widget<TextureWidget>(0, 0, 10, 10, depth: 2),
        ];
        widgets[0].mainTexture = widgets[2].mainTexture = Texture2D.White;
        _ui.Step(2);
        // The outer two share a texture, yet their queues differ by 2, because the widget without
        // a picture takes a batch of its own between them.
        Assert.Equal([0, 1, 2], widgets.Select(widget => widget.Batch!.mRenderQueue - widgets[0].Batch!.mRenderQueue));
    }

    [Fact]
    public void The_roots_over_the_world_are_made_once()
    {
        // Nothing hands these two objects to HUDRoot, so they must be in the scene under these
        // names for it to find.
        var info = new SceneObject("InfoContainer") { Layer = 4 };
        var menus = new SceneObject("MenuScaleRoot");
        new SceneObject("first").AddComponent<HUDRoot>();
        new SceneObject("second").AddComponent<HUDRoot>();
        Assert.Equal(("first", menus, info.Transform), (HUDRoot.go!.Name, HUDRoot.menuScaleRoot, HUDRoot.tipContainer!.Transform.Parent));
        Assert.Equal(4, HUDRoot.mapUIScaleRoot!.Layer);
    }

    [Fact]
    public void An_icon_and_its_label_stand_in_one_row_about_the_middle()
    {
        var holder = Interface.Add(_ui.Panel.Transform).AddComponent<LabelSpriteCentering>();
        var icon = _ui.Widget<Widget>(0, 0, 40, 40, holder.Transform);
        var text = _ui.Widget<Widget>(0, 0, 100, 30, holder.Transform);
        icon.PivotInPlace = text.PivotInPlace = WidgetPivot.Left;
        holder.Reposition();
        // With left pivots x is the left edge: 40 + 100 makes 140, so the row begins at -70 and
        // the text at -70 + 40 = -30.
        Assert.Equal((-70, -30), (icon.Transform.LocalPosition.X, text.Transform.LocalPosition.X));
        Assert.Equal(icon.MiddleInWorld.Y, text.MiddleInWorld.Y, 4);
    }
}
