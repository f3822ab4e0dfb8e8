using System;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

/// <summary>The base of the screens and dialogs on the battle's dialog stack. It handles their opening, closing and sounds.</summary>
public class ZGameDialogBase : ZComponentBase
{
    public enum DialogTypes
    {
        None = 0,
        Panel = 0,
        Popup = 1,
        Top = 2,
    }

    public event Action? ClosedEvent;
    public event Action? ClosedBeginEvent;
    public event Action? DisappearEvent;
    public event Action? AppearEvent;

    [Authored] private bool _isIgnoreMask;
    [Authored] private bool _isFullScreen;
    [Authored] private bool _isTopUI;
    [Authored] protected bool _sendPushEvent = true;
    public AnimationClip? openAnim, closeAnim;
    public ButtonSound openSound = ButtonSound.Open, closeSound = ButtonSound.Close;
    public DialogTypes DialogType;
    private string _openAnimName = "", _closeAnimName = "";

    /// <summary>The stack that contains the dialog.</summary>
    public ZUIManager? dialogManager { get; set; }
    public string dialogName { get; set; } = "";
    public ZUIManager.UIResolutionType resolutionType { get; set; }

    /// <summary>Whether the dialog is on the stack.</summary>
    public bool isPushed { get; private set; }

    /// <summary>Whether the dialog was removed from the stack but is still playing its closing animation.</summary>
    public bool isClosing { get; private set; }
    public bool isFullScreen => _isFullScreen;
    public bool isTopUI => _isTopUI;
    public bool sendPushEvent => _sendPushEvent;
    public bool isPassBackButtonEvent { get; set; }

    /// <summary>Whether the dialog has no dark mask below it.</summary>
    public bool isIgnoreMask
    {
        get => _isIgnoreMask;
        set
        {
            if (_isIgnoreMask == value) return;
            _isIgnoreMask = value;
            ZUIManager.Instance.ResetOrder();
        }
    }

    /// <summary>Opens the dialog. Returns the duration of the opening animation in seconds.</summary>
    public virtual float OnPush(Action? callback)
    {
        _openAnimName = Register(openAnim);
        _closeAnimName = Register(closeAnim);
        isPushed = true;
        isClosing = false;
        Play(openSound);
        return Appear(callback);
    }

    /// <summary>Closes and destroys the dialog. Returns the duration of the closing animation in seconds.</summary>
    public virtual float OnPop(Action? callback)
    {
        isPushed = false;
        Play(closeSound);
        return Disappear(callback, needDestroy: true);
    }

    public virtual void OnLoseTop()
    {
    }

    public virtual void OnBecomeTop(bool fromPush)
    {
    }

    /// <summary>Clicks the dialog's back button.</summary>
    public virtual void OnBackKey()
    {
        var back = FindBackButton(Transform);
        if (back != null && back.IsValid() && back.GetComponent<Button>() is { isEnabled: true }) back.SceneObject.Send("OnClick");
    }

    public virtual void SetVisible(bool visible)
    {
        SceneObject.SetActive(visible);
        OnVisible(visible);
    }

    public virtual void OnVisible(bool visible)
    {
    }

    public virtual float Appear(Action? callback)
    {
        SetVisible(true);
        return PlayOrSkip(_openAnimName, () =>
        {
            callback?.Invoke();
            OnAppearFinished();
        });
    }

    public virtual float Disappear(Action? callback, bool needDestroy)
    {
        if (_closeAnimName == "" || !SceneObject.ActiveSelf)
        {
            if (needDestroy) SceneObject.Destroy();
            callback?.Invoke();
            CallCloseEvent();
            return 0;
        }

        isClosing = true;
        return PlayAnimation(_closeAnimName, () =>
        {
            if (needDestroy) SceneObject.Destroy();
            isClosing = false;
            OnDisappearFinished();
            callback?.Invoke();
            CallCloseEvent();
        });
    }

    /// <summary>Called by the close buttons.</summary>
    public virtual void OnClose() => CloseDialog();

    /// <summary>Prepares a dialog that a story shows for the first time.</summary>
    public virtual void InitForFTE(string storyId)
    {
    }

    public virtual void InitForDailyTask(int dailyTaskId)
    {
    }

    public virtual void OnAppearFinished() => AppearEvent?.Invoke();

    public virtual void OnDisappearFinished() => DisappearEvent?.Invoke();

    public void CloseDialog()
    {
        ClosedBeginEvent?.Invoke();
        ZUIManager.Instance.PopDialog(this);
    }

    public void TryShowBanner()
    {
    }

    public void TryHideBanner()
    {
    }

    public void CallCloseEvent() => ClosedEvent?.Invoke();

    public void PlaySound(string name) => GetEventComp().Send(GameEvents.PlaySound.Create(name, 1, null, false));

    private void Play(ButtonSound sound)
    {
        if (sound != ButtonSound.None) GetEventComp().Send(GameEvents.PlaySound.Create(sound, 1, null, false));
    }

    private float PlayOrSkip(string clip, Action done)
    {
        if (clip != "") return PlayAnimation(clip, done);
        done();
        return 0;
    }

    /// <summary>Adds a clip to the object's clip player and returns the clip's name.</summary>
    private string Register(AnimationClip? clip)
    {
        if (clip == null) return "";
        var player = GetComponent<ClipPlayer>() ?? AddComponent<ClipPlayer>();
        if (player.GetClip(clip.Name) == null) player.Add(clip);
        return clip.Name;
    }

    private static ZBackButton? FindBackButton(Transform parent)
    {
        foreach (var child in parent.Children)
            if ((child.GetComponent<ZBackButton>() ?? FindBackButton(child)) is { } found)
                return found;
        return null;
    }
}
