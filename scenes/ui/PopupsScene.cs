using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows a screen with all kinds of popups.</summary>
public sealed class PopupsScene : VisualScene
{
    private HoldScreen _screen = null!;
    private WindowPopup? _lower, _upper;
    private BuildingMenu _menu = null!;

    public override string About => "a screen with buttons and badges, and popups, a menu and the message box over it; all can be touched";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("screen", static () => { }),
        new("popup comes", () => _lower = OpenLower(1), 0.15f),
        new("popup", static () => { }, 1),
        new("second popup", () => _upper = OpenUpper()),
        new("second popup closed", () => _upper?.Close()),
        new("three on their way", () =>
        {
            _lower?.Close();
            OpenThree();
        }, 0.15f),
        new("closed by themselves", static () => { }, 1.5f),
        new("menu", OpenMenu),
        new("menu closed by a choice", () => _menu.OnItemClick(_menu.currentMenuItemList[1]), 0.1f),
        new("message box", ShowMessage),
    ];

    public override void Build()
    {
        _ = new InterfaceStage();
        _menu = new BuildingMenu(_ => OpenLower());
        PopupMenuFacade.SetImpl(new BuildingMenu.Menus(_menu));
        _screen = new HoldScreen(OpenMenu, () => OpenLower());
    }

    public override void Close() => InterfaceStage.Close();

    private void OpenMenu() => PopupMenuFacade.instance!.ShowMenu(new BuildingMenu.Data(), _screen.Building);

    private static void OpenThree()
    {
        const PopupAnimationType always = PopupAnimationType.All;
        Open("Grows", 560, new ExpandPopupAnimation(0.3f, always));
        Open("Fades in", 0, new FloatingPopupAnimation(0.3f, always));
        Open("Flies in", -560, new FlyingPopupAnimation(new Vector3(-1080, 0, 0), Vector3.Zero, 0.3f, always));

        static void Open(string title, float y, BasePopupAnimation transition)
        {
            var popup = new WindowPopup(title, 360, transition);
            popup.Frame.Transform.LocalPosition = new Vector3(0, y, 0);
            popup.Open(stays: 0.5f);
        }
    }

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
