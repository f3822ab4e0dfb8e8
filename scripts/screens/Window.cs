using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// A screen on the popup stack, with a dark mask behind it. Its template begins with UI/Parts/Window. It is closed by the part
/// "returnBtn", by a click on the mask and by Escape.
/// </summary>
public abstract class Window : GameScreen
{
    private const uint Shaded = 1, Animated = 2;

    private static readonly List<Window> _open = [];

    private readonly BaseGamePopupView _popup;
    private bool _isClosing;

    protected Window(string template) : base(template, UIManager.instance!.popLayer!)
    {
        _popup = new BaseGamePopupView(Root, "audio_sound_button_normal");
        _popup.onMaskClick = Close;
        _popup.afterExit += Dispose;
        ((ShrinkPopupAnimation)_popup.popupAnimation!).animType = ShrinkPopupAnimation.AnimType.ExpandInShrinkOut;
        OnClick("returnBtn", Close);
    }

    /// <summary>Sets up the popup stack.</summary>
    public static void Begin()
    {
        _open.Clear();
        BasePopupAction[] actions = [new AddMaskPopupAction(Shaded, "UI/PopupMask")];
        PopupFacade.SetPopupImplement(new DefaultPopupFacadeImplement(UIManager.instance!.popLayer!, actions, Animated, new ScriptUpdater()));
    }

    /// <summary>Opens a window. If one of the same class is already open, returns that one and creates nothing.</summary>
    public static T Open<T>(Func<T> make) where T : Window
    {
        if (Find<T>() is { } open) return open;
        var window = make();
        window.Show();
        return window;
    }

    /// <summary>Returns the open window of a class; null if there is none.</summary>
    public static T? Find<T>() where T : Window
    {
        foreach (var window in _open)
            if (window is T found) return found;
        return null;
    }

    public static void CloseAll()
    {
        foreach (var window in _open.ToArray()) window.Close();
    }

    public override void Close()
    {
        if (_isClosing || IsClosed) return;
        _isClosing = true;
        _open.Remove(this);
        PopupFacade.instance!.RemovePopup(_popup, false);
    }

    public override void Dispose()
    {
        _open.Remove(this);
        base.Dispose();
    }

    /// <summary>Called when the window is active and placed, so that lists can be laid out.</summary>
    protected virtual void OnShown()
    {
    }

    private void Show()
    {
        _open.Add(this);
        Input.IgnoresWaitingClicks = true;
        PopupFacade.instance!.AddPopup(_popup, Shaded | Animated, PopupQueueMode.NoQueue, null);
        OnShown();
    }
}
