using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Shows the latest log lines over the picture. A small button opens and closes the list.</summary>
public sealed class LogViewer : Component
{
    private const int LineCount = 32, LineHeight = 24, MaxLength = 200;

    private static readonly Rect _button = new(8, 34, 70, 36);
    private static readonly GuiStyle _info = new() { FontSize = 16 };
    private static readonly GuiStyle _warning = new() { FontSize = 16, TextColor = Color.Yellow };
    private static readonly GuiStyle _error = new() { FontSize = 16, TextColor = Color.Red };

    private readonly Queue<(string Text, GuiStyle Style)> _lines = new();
    private bool _isInitialized, _isOpen;

    /// <summary>Starts collecting log lines.</summary>
    public void Initialize()
    {
        if (_isInitialized) return;
        _isInitialized = true;
        Log.Written += Keep;
    }

    private void OnDebugGui()
    {
        if (Gui.Button(_button, "Log")) _isOpen = !_isOpen;
        if (!_isOpen) return;
        float y = _button.YMax + 8;
        GuiPainter.AddBox(new Rect(0, y - 4, Screen.Width, LineCount * LineHeight + 8), new Color(0, 0, 0, 0.75f));
        lock (_lines)
            foreach (var (text, style) in _lines)
            {
                Gui.Label(new Rect(_button.X, y, Screen.Width - 2 * _button.X, LineHeight), text, style);
                y += LineHeight;
            }
    }

    private void OnObjectDestroyed() => Log.Written -= Keep;

    // Called on the thread that writes the log line.
    private void Keep(string text, string stack, LogKind kind)
    {
        int end = text.AsSpan().IndexOf('\n');
        text = text[..Math.Min(end < 0 ? text.Length : end, MaxLength)];
        var style = kind switch
        {
            LogKind.Info => _info,
            LogKind.Warning => _warning,
            _ => _error,
        };
        lock (_lines)
        {
            if (_lines.Count == LineCount) _lines.Dequeue();
            _lines.Enqueue((text, style));
        }
    }
}
