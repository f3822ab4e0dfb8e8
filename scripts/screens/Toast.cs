using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>A short message above all other screens that disappears by itself. A new toast replaces the current one.</summary>
public sealed class Toast : GameScreen
{
    private const float SecondsToCome = 0.18f, SecondsToGo = 0.25f, LeastSeconds = 2, SecondsForALetter = 0.04f, Rise = 40;
    private const int Margin = 32, WidestText = 880;

    private static Toast? _toast;

    private readonly Panel _panel;
    private readonly Widget _plate;
    private readonly Label _text;
    private readonly Vector3 _place;
    private float _age, _seconds;

    private Toast() : base("UI/Toast", UIManager.instance!.effectLayer!)
    {
        _panel = Root.GetComponent<Panel>()!;
        _plate = Part<Widget>("plate");
        _text = Part<Label>("text");
        _place = _plate.Transform.LocalPosition;
        EveryFrame(Advance);
    }

    private static bool IsShown => _toast != null && _toast.Root != null && _toast.Root.ActiveSelf;

    /// <summary>Starts to show the client's notices as toasts, too.</summary>
    public static void Begin()
    {
        _toast = null;
        foreach (string notice in new[] { "ShowNotice", "MSG_LOG_UIMSG", "CHAT_NET_STATUSERROR" })
            _ = new Listener(notice, text => Show(text as string));
    }

    /// <summary>Shows the text of a key, with these values in its placeholders.</summary>
    public static void Say(string key, params string[] values) =>
        Show(values.Length == 0 ? Language.GetContent(key) : Language.GetContent(key, values));

    public static void Show(string? text)
    {
        if (string.IsNullOrEmpty(text)) return;
        if (_toast == null || _toast.Root == null) _toast = new Toast();
        _toast.Fill(text);
    }

    /// <summary>Returns whether a toast lies over a part of this widget.</summary>
    public static bool Covers(Widget other)
    {
        if (!IsShown) return false;
        Vector3[] own = _toast!._plate.worldCorners, others = other.worldCorners;
        return own[0].X < others[2].X && others[0].X < own[2].X && own[0].Y < others[2].Y && others[0].Y < own[2].Y;
    }

    private void Fill(string text)
    {
        Root.SetActive(true);
        _text.overflowMethod = LabelOverflow.Grow;
        _text.text = text;
        if (_text.printedSize.X > WidestText)
        {
            _text.overflowMethod = LabelOverflow.GrowDown;
            _text.width = WidestText;
        }
        _plate.SetDimensions((int)_text.printedSize.X + 3 * Margin, (int)_text.printedSize.Y + 2 * Margin);
        _age = 0;
        _seconds = LeastSeconds + text.Length * SecondsForALetter;
        Pose();
    }

    private void Advance()
    {
        _age += Time.UnscaledDeltaTime;
        if (_age < _seconds) Pose();
        else Root.SetActive(false);
    }

    private void Pose()
    {
        float come = Math.Min(1, _age / SecondsToCome);
        _panel.alpha = Math.Min(come, (_seconds - _age) / SecondsToGo);
        _plate.Transform.LocalPosition = _place - new Vector3(0, Rise * (1 - come) * (1 - come), 0);
    }
}
