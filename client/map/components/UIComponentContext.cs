using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The template of a map object's UI component and the anchor that its view follows.</summary>
public class UIComponentContext
{
    private const string DefaultTargetName = "followTarget";

    private static readonly Stack<UIComponentContext> _free = new();

    /// <summary>The local position of the anchor that the view follows.</summary>
    public Vector3 offset;

    public object? viewData;
    public string? viewPath;
    public string targetName = DefaultTargetName;
    public bool inCity = true;

    /// <summary>The parent of the anchor; null for the object of the component's part.</summary>
    public Transform? uifollowParent;

    public static UIComponentContext Allcocate()
    {
        if (!_free.TryPop(out var context)) return new UIComponentContext();
        context.Dispose();
        return context;
    }

    public static void Recycle(UIComponentContext? ctx)
    {
        if (ctx != null) _free.Push(ctx);
    }

    public static void ResetStatic() => _free.Clear();

    public void Dispose()
    {
        offset = Vector3.Zero;
        viewData = null;
        viewPath = null;
        targetName = DefaultTargetName;
        inCity = true;
        uifollowParent = null;
    }
}
