/*
 * Fills a message box from a data object and reports the user's answer through the callbacks in
 * that object. SetData stores the data and RefreshView writes it to the labels and buttons.
 * Activation connects the buttons and deactivation disconnects them. A click on an answer button
 * goes through Answer, which runs the callback and then hides the box.
 */
using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The contents of a message box. Its texts are not translated.</summary>
public class CommonPopupViewInitData
{
    public string? TitleKey, ContentKey, ConfirmKey, CancelKey;
    public bool ShowLogButton, ShowCloseButton;
    /// <summary>Shows two buttons instead of the one in the middle.</summary>
    public bool ShowCancelButton;
    /// <summary>
    /// Each may be null; the button then only closes the box.
    /// </summary>
    public Action? OnCloseButtonAction, OnCancelButtonAction, OnConfirmButtonAction;
}

/// <summary>A message box that works before any script runs.</summary>
public class CommonPopupView : Component
{
    private const int MaxLogClickNum = 20;

    public Label TitleLabel = null!, ContentLabel = null!, ConfirmButtonLabel = null!, MidButtonLabel = null!, CancelButtonLabel = null!;
    public SceneObject LogButton = null!, CloseButton = null!, ConfirmButton = null!, CancelButton = null!, MidButton = null!;

    /// <summary>
    /// The handlers read this field at the moment of the click, so new data needs no reconnecting
    /// of buttons.
    /// </summary>
    private CommonPopupViewInitData _viewData = new();
    private int _logClickNum;

    public void SetData(CommonPopupViewInitData initData)
    {
        _viewData = initData;
        _logClickNum = 0;
        RefreshView();
    }

    public void RefreshView()
    {
        TitleLabel.text = _viewData.TitleKey ?? "";
        ContentLabel.text = _viewData.ContentKey ?? "";
        UITools.SetGameActive(LogButton, _viewData.ShowLogButton);
        UITools.SetGameActive(CloseButton, _viewData.ShowCloseButton);
        // Confirm and cancel appear as a pair, or the middle button stands alone.
        UITools.SetGameActive(ConfirmButton, _viewData.ShowCancelButton);
        UITools.SetGameActive(CancelButton, _viewData.ShowCancelButton);
        UITools.SetGameActive(MidButton, !_viewData.ShowCancelButton);
        // Both labels get the same text, as only one of the two buttons is shown at a time.
        ConfirmButtonLabel.text = MidButtonLabel.text = _viewData.ConfirmKey ?? "";
        CancelButtonLabel.text = _viewData.CancelKey ?? "";
    }

    public void HideView() => UITools.SetGameActive(SceneObject, false);

    private void OnActivated()
    {
        EventListener.Get(LogButton).onClick = OnLogButtonClick;
        EventListener.Get(CloseButton).onClick = OnCloseButtonClick;
        EventListener.Get(ConfirmButton).onClick = OnConfirmButtonClick;
        EventListener.Get(CancelButton).onClick = OnCancelButtonClick;
        // The middle button replaces the confirm button, so it gives the same answer.
        EventListener.Get(MidButton).onClick = OnConfirmButtonClick;
    }

    private void OnDeactivated()
    {
        foreach (var button in (SceneObject[])[LogButton, CloseButton, ConfirmButton, CancelButton, MidButton])
            if (button != null) EventListener.Get(button).onClick = null;
    }

    private void OnCloseButtonClick(SceneObject button) => Answer(_viewData.OnCloseButtonAction);
    private void OnCancelButtonClick(SceneObject button) => Answer(_viewData.OnCancelButtonAction);
    private void OnConfirmButtonClick(SceneObject button) => Answer(_viewData.OnConfirmButtonAction);

    /// <summary>Several clicks on the log button switch on the full log for the next start.</summary>
    private void OnLogButtonClick(SceneObject button)
    {
        // Clicks 1 to 19 are only counted; the 20th stores the setting and also confirms the box.
        // The count starts again with SetData.
        if (++_logClickNum < MaxLogClickNum) return;
        StoredSettings.Set("LogSetting", 1);
        OnConfirmButtonClick(button);
    }

    private void Answer(Action? action)
    {
        // The callback runs while the box is still open, and if it throws, the box stays open.
        action?.Invoke();
        HideView();
    }
}
