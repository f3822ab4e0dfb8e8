using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// The root of an interface. It scales the objects below so that one unit is one pixel of the design, whatever the window's size. A
/// camera with the orthographic size 1 shows exactly <see cref="ShownHeight"/> units.
/// </summary>
public sealed class WidgetRoot : Component
{
    private static readonly List<WidgetRoot> _list = [];

    private int _manualWidth = 1080, _manualHeight = 1920;
    private bool _fitWidth = true, _fitHeight;

    static WidgetRoot() => WidgetLayout.Prepare();

    /// <summary>All active roots, the oldest first.</summary>
    public static IReadOnlyList<WidgetRoot> list => _list;

    /// <summary>The size for which the screens were designed.</summary>
    [Authored] public int DesignWidth { get => _manualWidth; set { _manualWidth = value; Scale(); } }
    [Authored] public int DesignHeight { get => _manualHeight; set { _manualHeight = value; Scale(); } }

    /// <summary>Whether the design's width, height or both must be visible. With neither, the design covers the window.</summary>
    [Authored] public bool ShowsWholeWidth { get => _fitWidth; set { _fitWidth = value; Scale(); } }
    [Authored] public bool ShowsWholeHeight { get => _fitHeight; set { _fitHeight = value; Scale(); } }

    /// <summary>The height of the window in units.</summary>
    public int ShownHeight
    {
        get
        {
            float window = (float)Screen.Width / Screen.Height, design = (float)DesignWidth / DesignHeight;
            bool byWidth = ShowsWholeWidth == ShowsWholeHeight ? ShowsWholeWidth == (window < design) : ShowsWholeWidth;
            return Math.Max(2, byWidth ? (int)MathF.Round(DesignWidth / window) : DesignHeight);
        }
    }

    /// <summary>The size of one pixel of the window, in units.</summary>
    public float UnitsPerPixel => (float)ShownHeight / Screen.Height;

    internal static void ScaleAll()
    {
        foreach (var root in _list) root.Scale();
    }

    private protected override void OnActivating()
    {
        _list.Add(this);
        Scale();
    }

    private protected override void OnDeactivating() => _list.Remove(this);

    /// <summary>Adjusts the scale to the window's size.</summary>
    internal void Scale()
    {
        if (!IsRunning) return;
        var scale = new Vector3(2f / ShownHeight);
        if (Transform.LocalScale != scale) Transform.LocalScale = scale;
    }
}
