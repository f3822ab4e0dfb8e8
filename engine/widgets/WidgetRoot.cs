using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// The top of an interface. It scales all below so that one unit is one pixel of the design, whatever the window's size:
/// a camera of orthographic size 1 sees exactly <see cref="ShownHeight"/> units.
/// </summary>
public sealed class WidgetRoot : Component
{
    private static readonly List<WidgetRoot> _list = [];

    private int _manualWidth = 1080, _manualHeight = 1920;
    private bool _fitWidth = true, _fitHeight;

    static WidgetRoot() => WidgetLayout.Prepare();

    /// <summary>All that are active, the oldest first.</summary>
    public static IReadOnlyList<WidgetRoot> list => _list;

    /// <summary>The size that the screens were designed for.</summary>
    [Authored] public int DesignWidth { get => _manualWidth; set { _manualWidth = value; Scale(); } }
    [Authored] public int DesignHeight { get => _manualHeight; set { _manualHeight = value; Scale(); } }

    /// <summary>The design's width, height or both must fit into the window. With neither, the design covers it.</summary>
    [Authored] public bool ShowsWholeWidth { get => _fitWidth; set { _fitWidth = value; Scale(); } }
    [Authored] public bool ShowsWholeHeight { get => _fitHeight; set { _fitHeight = value; Scale(); } }

    /// <summary>How many units the window is high.</summary>
    public int ShownHeight
    {
        get
        {
            float window = (float)Screen.Width / Screen.Height, design = (float)DesignWidth / DesignHeight;
            bool byWidth = ShowsWholeWidth == ShowsWholeHeight ? ShowsWholeWidth == (window < design) : ShowsWholeWidth;
            return Math.Max(2, byWidth ? (int)MathF.Round(DesignWidth / window) : DesignHeight);
        }
    }

    /// <summary>How many units a pixel of the window is wide.</summary>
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

    /// <summary>Fits it to the window as it is now.</summary>
    internal void Scale()
    {
        if (!IsRunning) return;
        var scale = new Vector3(2f / ShownHeight);
        if (Transform.LocalScale != scale) Transform.LocalScale = scale;
    }
}
