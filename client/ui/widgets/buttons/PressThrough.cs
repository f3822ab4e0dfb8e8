using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Passes pointer events of a canvas element to the element below it.</summary>
internal static class PressThrough
{
    /// <summary>
    /// Whether a release is being passed on. The element below must not treat it as a click, since the click belongs to the upper
    /// element.
    /// </summary>
    public static bool IsReleasing { get; private set; }

    /// <summary>Calls the nearest handler below an element and returns the handler's object.</summary>
    /// <param name="hits">A reusable list for the result of the raycast.</param>
    public static SceneObject? Send<T>(SceneObject from, PointerEvent pointer, List<PointerHit> hits, Action<T, PointerEvent> call) where T : class
    {
        PointerEvents.RaycastAll(pointer, hits);
        bool isBelow = false;
        foreach (var hit in hits)
        {
            if (hit.SceneObject == from) isBelow = true;
            else if (isBelow && PointerEvents.HandlerOf<T>(hit.SceneObject) is { } handler && handler != from)
            {
                PointerEvents.Send(handler, pointer, call);
                return handler;
            }
        }
        return null;
    }

    /// <summary>Notifies the pressed object that the finger was lifted.</summary>
    public static void Release(ref SceneObject? pressed, PointerEvent pointer)
    {
        if (pressed == null) return;
        var told = pressed;
        pressed = null;
        IsReleasing = true;
        try
        {
            PointerEvents.Send<IPointerUpHandler>(told, pointer, static (handler, released) => handler.OnPointerUp(released));
        }
        finally
        {
            IsReleasing = false;
        }
    }
}
