using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// Updates all interfaces before a picture is drawn: texts are measured, anchors applied, changed widgets redrawn, and draw calls
/// added.
/// </summary>
internal static class WidgetLayout
{
    /// <summary>The position of the lowest panel's first draw call in the drawing order.</summary>
    private const int FirstQueue = 3000;

    private static bool _isResized, _isFontRebuilt;

    static WidgetLayout()
    {
        GameLoop.Drawing += Run;
        Screen.Resized += static () => _isResized = true;
    }

    /// <summary>Makes sure that this class runs in every frame.</summary>
    public static void Prepare()
    {
    }

    /// <summary>Called when a font has moved its glyphs. Texts that were drawn before in this pass are then wrong.</summary>
    public static void FontRebuilt() => _isFontRebuilt = true;

    private static void Run()
    {
        WidgetRoot.ScaleAll();
        if (_isResized)
        {
            _isResized = false;
            AnchoredRect.FollowAnew();
            TextWidget.ShowAllAnew();
        }
        Settle();

        var panels = Panel.list;
        UpdateWidgets(panels);
        int queue = FirstQueue;
        for (int i = 0; i < panels.Count; i++) queue = panels[i].Draw(queue);
    }

    private static void UpdateWidgets(IReadOnlyList<Panel> panels)
    {
        // When a font has moved its glyphs, texts drawn earlier use wrong texture coordinates, so the pass is repeated.
        int round = 0;
        do
        {
            _isFontRebuilt = false;
            for (int i = 0; i < panels.Count; i++) panels[i].UpdateWidgets();
        }
        while (_isFontRebuilt && ++round < 3);
    }

    /// <summary>A text that has grown moves the rectangles anchored to it, which may change the width of other texts.</summary>
    private static void Settle()
    {
        for (int round = 0; round < 4; round++)
        {
            bool grown = TextWidget.ProcessWaiting();
            AnchoredRect.FollowAll();
            if (!grown) return;
        }
    }
}
