using System;
using Cinderhold;

namespace ZAD.EXCEPTION;

/// <summary>Shows errors on the loading screen, before the game's own dialogs are loaded.</summary>
public class ErrorManager
{
    public static readonly ErrorManager instance = new();

    public void ShowErrorCode(string errorcode, Action? callback) => Show(errorcode, null, errorcode, callback);
    public void ShowErrorCode(string errorcode, string showMessage, Action? callback) => Show(errorcode, showMessage, showMessage, callback);

    /// <param name="isHide">Whether the panel is hidden when the player confirms.</param>
    public void ShowTip(string tip, Action? callback, bool isHide) => PreLoadView.SetTip(tip, callback, isHide);

    private static void Show(string errorcode, string? message, string shown, Action? callback)
    {
        var parameters = ClientConfig.GetPhoneBaseInfo(int.MinValue);
        parameters["error"] = errorcode;
        if (message != null) parameters["msg"] = message;
        DataCountUtils.SetEvent("ShowErrorCodeUI", parameters);
        PreLoadView.SetTip(shown, callback, true);
    }
}
