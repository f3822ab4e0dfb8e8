using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Canvases;

public sealed class CanvasTests : IDisposable
{
    private readonly World _world = new();
    private readonly InputFrame _hand = new();
    private readonly Canvas _canvas;

    public CanvasTests()
    {
        Screen.SetSize(1000, 2000);
        Input.Reset();
        var camera = new SceneObject("camera").AddComponent<Camera>();
        camera.IsMain = true;
        camera.Orthographic = true;
        camera.OrthographicSize = 5;
        camera.NearClip = 0;
        camera.FarClip = 100;
        _canvas = new SceneObject("canvas").AddComponent<Canvas>();
        (_canvas.FitsScreen, _canvas.ScreenHeight) = (true, 2000);
        _canvas.AddComponent<GraphicRaycaster>();
        _world.Step();
    }

    public void Dispose()
    {
        Assert.Empty(_world.Errors);
        _world.Dispose();
        Input.Reset();
        Screen.SetSize(1080, 1920);
    }

    [Fact]
    public void A_canvas_that_fits_the_screen_has_a_unit_for_each_pixel()
    {
        Assert.Equal(new Rect(-500, -1000, 1000, 2000), Round(_canvas.Rectangle.Rect));
        Assert.Equal(new Vector2(-400, 700), Round(_canvas.Rectangle.PointAt(new Vector2(100, 1700), Camera.Main)!.Value));
    }

    [Fact]
    public void Elements_keep_their_distance_to_the_edges_they_hang_on()
    {
        var outer = Add(_canvas.Transform, 0, 0, 400, 200);
        var corner = Add(outer, 0, 0, 50, 50);
        corner.AnchorMin = corner.AnchorMax = corner.Pivot = Vector2.One;
        corner.AnchoredPosition = new Vector2(-10, -20);
        var filling = Add(outer, 0, 0, 0, 0);
        (filling.AnchorMin, filling.AnchorMax) = (Vector2.Zero, Vector2.One);
        (filling.OffsetMin, filling.OffsetMax) = (new Vector2(5), new Vector2(-15, -5));
        var inner = Add(filling, 0, 0, 10, 10);
        inner.AnchorMin = inner.AnchorMax = Vector2.Zero;

        outer.SizeDelta = new Vector2(600, 400);

        Assert.Equal(new Vector3(290, 180, 0), corner.LocalPosition);
        Assert.Equal(new Vector2(580, 390), filling.Rect.Size);
        Assert.Equal((new Vector2(5), new Vector2(-15, -5)), (filling.OffsetMin, filling.OffsetMax));
        Assert.Equal(new Vector3(-290, -195, 0), inner.LocalPosition);
        Assert.Equal(Vector2.Zero, inner.AnchoredPosition);
    }

    [Fact]
    public void The_topmost_element_is_pressed_and_clicked_and_those_that_let_fingers_through_are_not()
    {
        var lower = Listener(0, 0, 200, 200);
        var upper = Listener(0, 0, 100, 100);
        var glass = Listener(0, 0, 300, 300);
        glass.GetComponent<CanvasImage>()!.RaycastTarget = false;

        Tap(0, 0);
        Assert.Equal("enter down up click", upper.Told);
        Assert.Equal("", lower.Told + glass.Told);

        Tap(80, 0);
        Assert.Equal("exit", upper.Told);
        Assert.Equal("enter down up click", lower.Told);

        Touch(80, 0);
        Touch(150, 0);
        Release();
        Assert.Equal("down exit up", lower.Told);
    }

    [Fact]
    public void What_is_moved_further_than_the_threshold_is_dragged()
    {
        var button = Listener(0, 0, 100, 100);
        var sheet = Add(_canvas.Transform, 0, 0, 400, 400);
        sheet.AddComponent<CanvasImage>();
        sheet.SetAsFirstSibling();
        var drags = new List<Vector2>();
        var trigger = sheet.AddComponent<EventTrigger>();
        trigger.AddListener(PointerMoment.Drag, pointer => drags.Add(pointer.Delta));
        trigger.AddListener(PointerMoment.EndDrag, pointer => drags.Add(default));
        button.Transform.SetParent(sheet);

        Touch(0, 0);
        Touch(5, 0);
        Assert.Empty(drags);
        Touch(25, 0);
        Touch(30, 0);
        Release();

        Assert.Equal([new(20, 0), new(5, 0), default], drags);
        Assert.Equal("enter down up", button.Told); // the drag canceled the press, so there was no click
    }

    [Fact]
    public void A_canvas_of_a_higher_order_lies_above()
    {
        Listener(0, 0, 100, 100);
        var other = new SceneObject("other").AddComponent<Canvas>();
        other.FitsScreen = true;
        other.ScreenHeight = 2000;
        other.SortingOrder = 5;
        other.AddComponent<GraphicRaycaster>();
        var above = Add(other.Transform, 0, 0, 50, 50).AddComponent<CanvasImage>();
        _world.Step();

        var hits = new List<PointerHit>();
        PointerEvents.RaycastAll(new PointerEvent { Position = new Vector2(500, 1000) }, hits);
        Assert.Equal(2, hits.Count);
        Assert.Same(above, hits[0].Graphic);
        other.SortingOrder = -5;
        PointerEvents.RaycastAll(new PointerEvent { Position = new Vector2(500, 1000) }, hits);
        Assert.Same(above, hits[1].Graphic);
    }

    [Fact]
    public void Buttons_are_clicked_and_fields_take_text()
    {
        int clicks = 0;
        var button = Add(_canvas.Transform, 0, 0, 100, 100);
        button.AddComponent<CanvasImage>();
        button.AddComponent<CanvasButton>().OnClick.AddListener(() => clicks++);
        var field = Add(_canvas.Transform, 0, 200, 100, 100).AddComponent<CanvasText>().AddComponent<CanvasInputField>();
        field.TextElement = field.GetComponent<CanvasText>();

        Tap(0, 0);
        button.GetComponent<CanvasButton>()!.Interactable = false;
        Tap(0, 0);
        Assert.Equal(1, clicks);

        Type("5");
        Tap(0, 200);
        Type("42");
        Assert.Equal(("42", "42|"), (field.Text, field.TextElement!.Text));
        Tap(0, 0);
        Type("7");
        Assert.Equal(("42", "42"), (field.Text, field.TextElement.Text));
    }

    [Fact]
    public void An_object_that_became_a_rectangle_is_still_found_and_gone_once_destroyed()
    {
        var made = new SceneObject("sheet").AddComponent<RectTransform>();
        Assert.Same(made, Assert.Single(Cinderhold.Engine.Scenes.Roots, root => root.Name == "sheet"));
        made.SceneObject.DestroyNow();
        Assert.DoesNotContain(Cinderhold.Engine.Scenes.Roots, root => root.Name == "sheet");
    }

    [Fact]
    public void A_row_is_laid_out_as_its_alignment_says()
    {
        var row = Add(_canvas.Transform, 0, 0, 300, 100);
        var layout = row.AddComponent<HorizontalLayout>();
        (layout.Spacing, layout.Alignment) = (10, TextAnchor.MiddleCenter);
        var (first, second) = (Add(row, 0, 0, 100, 20), Add(row, 0, 0, 50, 20));
        _world.Step();
        Assert.Equal((-30, 55), (first.LocalPosition.X, second.LocalPosition.X));
    }

    private static RectTransform Add(Transform parent, float x, float y, float width, float height)
    {
        var made = new SceneObject("element").AddComponent<RectTransform>();
        made.SetParent(parent, keepWorldPlacement: false);
        (made.SizeDelta, made.AnchoredPosition) = (new Vector2(width, height), new Vector2(x, y));
        return made;
    }

    private Listener Listener(float x, float y, float width, float height)
    {
        var made = Add(_canvas.Transform, x, y, width, height);
        made.AddComponent<CanvasImage>();
        return made.AddComponent<Listener>();
    }

    private void Touch(float x, float y)
    {
        (_hand.Pointer, _hand.PointerDown) = (new Vector2(500 + x, 1000 + y), true);
        Step();
    }

    private void Release()
    {
        _hand.PointerDown = false;
        Step();
    }

    private void Tap(float x, float y)
    {
        Touch(x, y);
        Release();
    }

    private void Type(string text)
    {
        _hand.TypedText = text;
        Step();
        _hand.TypedText = "";
    }

    private void Step()
    {
        Input.Feed(_hand);
        _world.Step();
    }

    private static Vector2 Round(Vector2 value) => new(MathF.Round(value.X, 2), MathF.Round(value.Y, 2));
    private static Rect Round(Rect value) => new(MathF.Round(value.X), MathF.Round(value.Y), MathF.Round(value.Width), MathF.Round(value.Height));
}

/// <summary>Records the events that its element receives.</summary>
public sealed class Listener : Component, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler, IPointerClickHandler
{
    private readonly List<string> _told = [];

    public string Told
    {
        get
        {
            string all = string.Join(' ', _told);
            _told.Clear();
            return all;
        }
    }

    public void OnPointerEnter(PointerEvent pointer) => _told.Add("enter");
    public void OnPointerExit(PointerEvent pointer) => _told.Add("exit");
    public void OnPointerDown(PointerEvent pointer) => _told.Add("down");
    public void OnPointerUp(PointerEvent pointer) => _told.Add("up");
    public void OnPointerClick(PointerEvent pointer) => _told.Add("click");
}
