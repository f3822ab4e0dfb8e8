/*
 * Checks the helpers that place canvas elements and turn world or screen points into canvas
 * positions. Each test builds its own scene objects in a fresh World. The drag threshold is
 * static, so it is read before a test and put back afterwards.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public sealed class CanvasHelperTests : IDisposable
{
    private readonly World _world = new();
    private readonly int _threshold = PointerEvents.DragThreshold;

    public void Dispose()
    {
        PointerEvents.DragThreshold = _threshold;
        _world.Dispose();
    }

    [Fact]
    public void Scripts_place_canvas_elements_by_plain_numbers()
    {
        var element = new SceneObject("element").AddComponent<RectTransform>();
        (element.Pivot, element.SizeDelta) = (new Vector2(0.2f, 0.8f), new Vector2(10, 20));
        // A negative number leaves that part as it was: the pivot keeps its x of 0.2, and below
        // the size keeps its height of 20.
        LuaHelper.SetPivot(element, -1, 0.5f);
        LuaHelper.SetSizeDelta(element.SceneObject, 30, -1);
        LuaHelper.SetAnchoredPosition(element.SceneObject, 1, 2);
        LuaHelper.AddAnchoredPosition(element, 1, 1);
        Assert.Equal((new Vector2(0.2f, 0.5f), new Vector2(30, 20), new Vector2(2, 3)), (element.Pivot, element.SizeDelta, element.AnchoredPosition));
        // A plain scene object has no RectTransform, so the cast inside fails.
        Assert.Throws<InvalidCastException>(() => LuaHelper.SetAnchoredPosition(new SceneObject(), 1, 2));
    }

    [Fact]
    public void Points_of_the_world_and_the_screen_lie_on_a_canvas()
    {
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        var canvas = new SceneObject("canvas").AddComponent<Canvas>();
        canvas.WorldCamera = camera;
        canvas.Transform.LocalScale = new Vector3(0.5f);
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        Assert.True(CommonUtils.ScreenPosToUiPosition(canvas, middle, null).Near(Vector2.Zero));
        // The canvas is scaled by 0.5, so 2 units of the world are 2 / 0.5 = 4 units on it.
        Assert.Equal(4, CommonUtils.WorldToUiPosition(canvas, camera, new Vector3(2, 0, 0)).X, 0.01f);

        CommonUtils.UpdatePixelDragThreshold();
        // The threshold grows with the pixel density and is rounded up: 120 dpi gives 3 pixels.
        Assert.Equal((int)MathF.Ceiling(Screen.Dpi / 40), PointerEvents.DragThreshold);
    }
}
