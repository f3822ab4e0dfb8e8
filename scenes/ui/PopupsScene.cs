using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>A screen with all that opens over one.</summary>
public sealed class PopupsScene : VisualScene
{
    private HoldScreen _screen = null!;
    private WindowPopup? _lower, _upper;

    public override string About => "a screen with buttons and badges, and popups, a menu and the message box over it; all can be touched";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("screen", static () => { }),
        new("popup comes", () => _lower = OpenLower(1), 0.15f),
        new("popup", static () => { }, 1),
        new("second popup", () => _upper = OpenUpper()),
        new("second popup closed", () => _upper?.Close()),
        new("menu", () =>
        {
            _lower?.Close();
            OpenMenu();
        }),
        new("message box", () =>
        {
            PopupMenuFacade.instance!.HideMenu(false);
            ShowMessage();
        }),
    ];

    public override void Build()
    {
        _ = new InterfaceStage();
        PopupMenuFacade.SetImpl(new BuildingMenu.Menus(new BuildingMenu(_ => OpenLower())));
        _screen = new HoldScreen(OpenMenu, () => OpenLower());
    }

    public override void Close() => InterfaceStage.Close();

    private void OpenMenu() => PopupMenuFacade.instance!.ShowMenu(new BuildingMenu.Data(), _screen.Building);

    private static WindowPopup OpenLower(float seconds = 0)
    {
        var popup = new WindowPopup("Watchtower 瞭望塔", 760);
        InterfaceStage.Picture(popup.Frame.Transform, "art/town/watchtower", 0, 120, 240, 300, 3);
        popup.Say("From up here the dead are seen a day before they reach the wall.", -110);
        InterfaceStage.Button(popup.Frame.Transform, 0, -270, 440, "Improve", () => OpenUpper());
        return popup.Open(seconds);
    }

    private static WindowPopup OpenUpper()
    {
        var popup = new WindowPopup("Improve", 480);
        popup.Say("It takes 40 wood and two hours.", 60, 40);
        InterfaceStage.Button(popup.Frame.Transform, -200, -130, 360, "Later", popup.Close, "button-brown");
        InterfaceStage.Button(popup.Frame.Transform, 200, -130, 360, "Begin", ShowMessage);
        return popup.Open();
    }

    private static void ShowMessage() => UIManager.instance!.ShowCommonPopupView(new CommonPopupViewInitData
    {
        TitleKey = "No answer",
        ContentKey = "The watch on the wall does not answer. Shall we light the signal fire once more?",
        ConfirmKey = "Try again",
        CancelKey = "Wait",
        ShowCancelButton = true,
        ShowCloseButton = true,
        ShowLogButton = true,
    });
}
