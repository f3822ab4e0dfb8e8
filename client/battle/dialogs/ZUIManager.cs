using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using ZUIEvents;

namespace Cinderhold;

/// <summary>
/// The stack of a battle's screens and dialogs. The topmost one receives the back key. The ones below a dialog that fills the screen
/// are deactivated.
/// </summary>
public class ZUIManager : ZSingleton.Singleton<ZUIManager>
{
    public enum UIResolutionType
    {
        DEFAULT = 0,
        SQUARE = 1,
    }

    public enum DialogParentType
    {
        ROOT = 0,
        CONTENT = 1,
        TOP = 2,
    }

    /// <summary>Selects other templates for windows with a certain aspect ratio (width divided by height).</summary>
    [Authored]
    public class UIResolution
    {
        public string name = "";
        public UIResolutionType type;
        public float minAspectRatio;
        public float maxAspectRatio;

        /// <summary>The suffix of the names of these templates.</summary>
        public string suffix = "";
    }

    public Transform? contentTrans;
    public Transform? topUITrans;
    public SceneObject? introMaskLayer;
    [Authored] private UIResolution[] _uiResoutions = [];
    private readonly List<ZGameDialogBase> _dialogs = [];
    private UIResolution? _currentUIResolution;

    protected void OnCreated()
    {
        // In a developer's scene without the game's UI, the dialogs are children of this object.
        if (UIManager.instance?.matchLayer is { } layer) contentTrans = layer.Transform;
        float ratio = (float)Screen.Width / Screen.Height;
        _currentUIResolution = Array.Find(_uiResoutions, variant => variant.minAspectRatio <= ratio && ratio <= variant.maxAspectRatio);
        if (_currentUIResolution != null) Log.Info($"[UIManager] use resolution {_currentUIResolution.type}");
    }

    // The message box and other popups are above the battle and handle the keys themselves.
    protected void OnFrame()
    {
        if (Input.WasPressed(Key.Escape) && PopupFacade.instance?.GetTopView() == null) GetTop()?.OnBackKey();
    }

    /// <summary>Opens a dialog on top of the others. The callback is called when it has opened.</summary>
    /// <exception cref="ArgumentException">There is no template of this name.</exception>
    public ZGameDialogBase PushDialog(string templateName, Action? callback = null, bool isTop = false)
    {
        var dialog = LoadDialog(templateName, isTop) ?? throw new ArgumentException("can't find the ui template:" + templateName);
        GetTop()?.OnLoseTop();
        _dialogs.Add(dialog);
        dialog.OnBecomeTop(fromPush: true);
        if (dialog.sendPushEvent) GetEventComp().Send(DialogPush.Create(templateName, dialog));
        dialog.OnPush(() =>
        {
            if (dialog.sendPushEvent) GetEventComp().Send(DialogPushFinish.Create(templateName));
            callback?.Invoke();
            OptimizeFullScreenDialog();
        });
        ResetOrder();
        return dialog;
    }

    /// <summary>
    /// Closes a dialog and calls the callback when it is gone. If the dialog is not on the stack, the callback is called
    /// immediately and the result is false.
    /// </summary>
    public bool PopDialog(ZGameDialogBase? dialog, Action? callback = null)
    {
        if (dialog == null || dialog.isClosing || !_dialogs.Contains(dialog))
        {
            callback?.Invoke();
            return false;
        }

        if (dialog == GetTop()) dialog.OnLoseTop();
        _dialogs.Remove(dialog);
        if (dialog.isFullScreen) OptimizeFullScreenDialog();
        GetEventComp().Send(DialogPop.Create(dialog.dialogName, dialog));
        dialog.OnPop(() =>
        {
            GetTop()?.OnBecomeTop(fromPush: false);
            ResetOrder();
            callback?.Invoke();
            if (this != null) GetEventComp().Send(DialogPopFinish.Create(dialog.dialogName));
        });
        return true;
    }

    public ZGameDialogBase? GetTop() => _dialogs.Count > 0 ? _dialogs[^1] : null;

    public int FindDialogIndex(ZGameDialogBase dialog) => _dialogs.IndexOf(dialog);

    public void ClearDialogs() => ClearDialogsTillLevel(0);

    /// <summary>Closes the topmost dialogs until this number of dialogs is left.</summary>
    public void ClearDialogsTillLevel(int level)
    {
        while (_dialogs.Count > level)
        {
            var dialog = _dialogs[^1];
            _dialogs.RemoveAt(_dialogs.Count - 1);
            if (dialog != null && !dialog.isClosing) dialog.OnPop(null);
        }
        GetTop()?.OnBecomeTop(fromPush: false);
        ResetOrder();
        OptimizeFullScreenDialog();
    }

    /// <summary>Updates the drawing order of the dialogs. The mask is drawn below the topmost dialog that has one.</summary>
    public void ResetOrder()
    {
        if (_dialogs.Count < 2) return;
        int masked = Math.Max(0, _dialogs.FindLastIndex(dialog => !dialog.isIgnoreMask));
        for (int i = 0; i < _dialogs.Count; i++) _dialogs[i].Transform.SiblingIndex = i < masked ? i : i + 1;
    }

    /// <summary>Deactivates the dialogs below a dialog that fills the screen.</summary>
    private void OptimizeFullScreenDialog()
    {
        int first = _dialogs.FindLastIndex(dialog => dialog.isFullScreen);
        for (int i = _dialogs.Count - 1; i >= 0; i--) _dialogs[i].SceneObject.SetActive(i >= first);
    }

    private ZGameDialogBase? LoadDialog(string templateName, bool isTop)
    {
        var dialog = LoadTemplate<ZGameDialogBase>("Dialogs/" + templateName, DialogParentType.CONTENT, isTop, out var type);
        if (dialog == null)
        {
            D.warn($"Dialog load {templateName} failed");
            return null;
        }
        dialog.dialogManager = this;
        dialog.dialogName = templateName;
        dialog.resolutionType = type;
        return dialog;
    }

    private T? LoadTemplate<T>(string templateName, DialogParentType ptype, bool isTop, out UIResolutionType rtype) where T : Component
    {
        rtype = UIResolutionType.DEFAULT;
        string path = "Match/" + templateName;
        T? made = null;
        if (_currentUIResolution != null && Make<T>(path + _currentUIResolution.suffix) is { } variant) (made, rtype) = (variant, _currentUIResolution.type);
        made ??= Make<T>(path);
        if (made == null) return null;

        if (isTop || made.GetComponent<ZGameDialogBase>() is { isTopUI: true }) ptype = DialogParentType.TOP;
        MatchManager.InitObj((ptype == DialogParentType.CONTENT ? contentTrans : topUITrans) ?? Transform, made.Transform);
        return made;
    }

    private static T? Make<T>(string path) where T : Component
    {
        var template = ZResourceManager.Instance.CreateSync<SceneObject>(path, false);
        return template?.GetComponent<T>() == null ? null : EngineObject.Copy(template).GetComponent<T>();
    }
}
