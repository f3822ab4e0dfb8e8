using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// Brings all interfaces up to date before a picture: texts find their size, rectangles follow what they are anchored to,
/// widgets that changed draw themselves, and panels hand their draw calls to the painter.
/// </summary>
internal static class WidgetLayout
{
    /// <summary>The first draw call of the lowest panel.</summary>
    private const int FirstQueue = 3000;

    private static bool _isResized, _isFontRebuilt;

    static WidgetLayout()
    {
        GameLoop.Drawing += Run;
        Screen.Resized += static () => _isResized = true;
    }

    /// <summary>Called by whoever needs it run in every frame.</summary>
    public static void Prepare()
    {
    }

    /// <summary>A font moved its glyphs: texts that were drawn already in this pass are wrong.</summary>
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
        // When a font moved its glyphs meanwhile, texts that were drawn before look for them in the wrong place: once more.
        int round = 0;
        do
        {
            _isFontRebuilt = false;
            for (int i = 0; i < panels.Count; i++) panels[i].UpdateWidgets();
        }
        while (_isFontRebuilt && ++round < 3);
    }

    /// <summary>A text that grew moves what hangs on it, which may give another text another width.</summary>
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
