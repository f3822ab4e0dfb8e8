using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Asks or tells the player something in the message box. All texts are shown as they are given.</summary>
public static class Question
{
    /// <summary>The box lies in the main layer, which a battle moves out of sight.</summary>
    public static bool IsShown => Box.SceneObject.ActiveInHierarchy && UIManager.mainUIVisible;

    private static CommonPopupView Box => UIManager.instance!.CommonPopup;

    /// <param name="yesWord">What the ember button says; "Yes" without it.</param>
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

    /// <summary>Presses the button that dismisses the box. A box without one, such as that of a failed login, stays.</summary>
    public static void Dismiss()
    {
        var button = Box.CancelButton.ActiveSelf ? Box.CancelButton : Box.CloseButton;
        if (button.ActiveSelf) EventListener.Get(button).onClick?.Invoke(button);
    }

    // The box hides itself after an answer, and would hide a question that the answer asks.
    private static Action? Afterwards(Action? answer) => answer == null ? null : () => Timers.Start(answer);
}
