using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The frame of a window, with its title and the actions of its close and return buttons.</summary>
public class BasePopup : Component
{
    public Label? LabTitle;
    public Transform? BtnReturn;
    [NotAuthored] public Action? BtnCloseAction, BtnReturnAction;

    /// <param name="btnReturn">The action of the return button; null to hide the button.</param>
    public void InitPopup(string title, Action? btnClose, Action? btnReturn)
    {
        if (LabTitle != null) LabTitle.text = title;
        BtnCloseAction = btnClose;
        if (BtnReturn == null) return;
        BtnReturn.SceneObject.SetActive(btnReturn != null);
        if (btnReturn != null) BtnReturnAction = btnReturn;
    }

    public void BtnCloseClick() => BtnCloseAction?.Invoke();
    public void BtnReturnClick() => BtnReturnAction?.Invoke();
}
