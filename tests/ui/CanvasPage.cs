/*
 * Provides the stage for canvas tests: a world with one camera, one canvas and a finger that feeds
 * the input. Add places components, while Touch, Release and Tap change the finger's state and
 * pass a frame through Step. The constructor and Dispose also set the static screen and input, so
 * two pages must not be in use at once.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Ui;

/// <summary>A canvas of 1000 x 2000 units in an empty world, with a simulated finger. Errors in the log fail the test.</summary>
public sealed class CanvasPage : IDisposable
{
    private readonly World _world = new();
    private readonly InputFrame _hand = new();
    private readonly Canvas _canvas;

    public CanvasPage()
    {
        // The height equals the canvas's ScreenHeight below, so that one canvas unit is one pixel
        // and the points of Touch match those of Add.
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

    public T Add<T>(float x = 0, float y = 0, float size = 100, Transform? parent = null) where T : Component, new()
    {
        var place = new SceneObject(typeof(T).Name).AddComponent<RectTransform>();
        place.SetParent(parent ?? _canvas.Transform, keepWorldPlacement: false);
        (place.SizeDelta, place.AnchoredPosition) = (new Vector2(size), new Vector2(x, y));
        // An image gets no second one; other components find an image already on their object.
        if (typeof(T) == typeof(CanvasImage)) return place.AddComponent<T>();
        place.AddComponent<CanvasImage>();
        return place.AddComponent<T>();
    }

    public void Step(int frames = 1, float seconds = 0.02f)
    {
        for (int i = 0; i < frames; i++)
        {
            // The same hand is fed on each frame, so a finger that is down stays down until
            // Release.
            Input.Feed(_hand);
            _world.Step(1, seconds);
        }
    }

    /// <summary>Puts the finger on a point or moves it there. The point is relative to the middle of the screen.</summary>
    public void Touch(float x, float y)
    {
        (_hand.Pointer, _hand.PointerDown) = (new Vector2(500 + x, 1000 + y), true);
        Step();
    }

    public void Release()
    {
        // The position is kept, so the finger lifts where it last was.
        _hand.PointerDown = false;
        Step();
    }

    public void Tap(float x = 0, float y = 0)
    {
        Touch(x, y);
        Release();
    }

    public void Dispose()
    {
        Assert.Empty(_world.Errors);
        _world.Dispose();
        Input.Reset();
        Screen.SetSize(1080, 1920);
    }
}
