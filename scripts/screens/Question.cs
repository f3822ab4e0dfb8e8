using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Shows a question or a message in the message box. All texts are passed as finished texts, not as keys.</summary>
public static class Question
{
    /// <summary>Whether the box is visible. It is in the main layer, which a battle moves out of view.</summary>
    public static bool IsShown => Box.SceneObject.ActiveInHierarchy && UIManager.mainUIVisible;

    private static CommonPopupView Box => UIManager.instance!.CommonPopup;

    /// <param name="yesWord">The text of the confirming button; null shows "Yes".</param>
    public static void Ask(string? title, string? text, Action yes, Action? no = null, string? yesWord = null) =>
        UIManager.instance!.ShowCommonPopupView(new CommonPopupViewInitData
        {
            TitleKey = title,
            ContentKey = text,
            ConfirmKey = yesWord ?? Language.GetContent("question_yes"),
            CancelKey = Language.GetContent("question_no"),
            ShowCancelButton = true,
            OnConfirmButtonAction = Afterwards(yes),
            OnCancelButtonAction = Afterwards(no),
        });

    public static void Tell(string? title, string? text, Action? read = null) =>
        UIManager.instance!.ShowCommonPopupView(new CommonPopupViewInitData
        {
            TitleKey = title,
            ContentKey = text,
            ConfirmKey = Language.GetContent("title_ok"),
            ShowCloseButton = true,
            OnConfirmButtonAction = Afterwards(read),
            OnCloseButtonAction = Afterwards(read),
        });

    /// <summary>
    /// Presses the button that dismisses the box. A box without such a button, for instance after a failed login, stays open.
    /// </summary>
    public static void Dismiss()
    {
        var button = Box.CancelButton.ActiveSelf ? Box.CancelButton : Box.CloseButton;
        if (button.ActiveSelf) EventListener.Get(button).onClick?.Invoke(button);
    }

    // Delays the answer's action, because the box hides itself after the click and would also hide a new question that the action
    // shows.
    private static Action? Afterwards(Action? answer) => answer == null ? null : () => Timers.Start(answer);
}
