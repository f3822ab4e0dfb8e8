using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Base class of the gesture recognizers. Positions are in screen pixels.</summary>
public abstract class ZGestureRecognizer2d
{
    public enum GestureType
    {
        TAP = 0,
        DOUBLE_TAP = 1,
        DRAG = 2,
        SLIDE = 3,
    }

    public delegate void GestureRecognized(GestureType type, Vector2 param1, Vector2 param2);

    /// <summary>The distance in pixels that separates a tap from a drag.</summary>
    public static float MoveThreshold = 30;

    /// <summary>The longest time in seconds between the two taps of a double tap.</summary>
    public static float DoubleTapThreshold = 0.5f;

    private readonly GestureType _type;
    private readonly GestureRecognized? _onRecognized;
    private readonly GestureRecognized? _onGestureStart;

    protected ZGestureRecognizer2d(GestureType type, GestureRecognized? onRecognized, GestureRecognized? onGestureStart)
    {
        _type = type;
        _onRecognized = onRecognized;
        _onGestureStart = onGestureStart;
        FitScreen();
    }

    public static ZGestureRecognizer2d? CreateGesture(GestureType type, GestureRecognized? onRecognized, GestureRecognized? onGestureStart) => type switch
    {
        GestureType.TAP => new ZGestureTap(type, onRecognized, onGestureStart),
        GestureType.DOUBLE_TAP => new ZGestureDoubleTap(type, onRecognized, onGestureStart),
        GestureType.DRAG => new ZGestureDrag(type, onRecognized, onGestureStart),
        GestureType.SLIDE => new ZGestureSlide(type, onRecognized, onGestureStart),
        _ => null,
    };

    // The camera's width is used, since in a wide window the board is only as wide as the interface's column.
    public static void FitScreen()
    {
        int width = ZUICamera.Instance.UICamera is { } camera && camera != null ? camera.PixelWidth : Screen.Width;
        MoveThreshold = (float)width / ZEraseConfig.segConfig.DragScreenSlicing;
    }

    public abstract void OnTouchBegin(Vector2 position);
    public abstract void OnTouchMoved(Vector2 position);
    public abstract void OnTouchEnd(Vector2 position);

    /// <summary>Whether the battle accepts gestures at the moment.</summary>
    protected static bool IsAllowed => MatchManager.Instance is { } match && match != null && match.CanCtrl;

    protected void DoRecognized(Vector2 param1, Vector2 param2) => _onRecognized?.Invoke(_type, param1, param2);

    protected void DoStartRecognized(Vector2 param1, Vector2 param2) => _onGestureStart?.Invoke(_type, param1, param2);
}
