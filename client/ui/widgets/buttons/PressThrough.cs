using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Hands what a canvas element was told to whatever lies under it.</summary>
internal static class PressThrough
{
    /// <summary>What is told of a release now must not take it for a click: that belongs to what lay on top.</summary>
    public static bool IsReleasing { get; private set; }

    /// <summary>Tells the nearest handler below an element, and returns its object.</summary>
    /// <param name="hits">A list of the caller's, which is used again.</param>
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

    /// <summary>Tells what was pressed that the finger has left.</summary>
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
