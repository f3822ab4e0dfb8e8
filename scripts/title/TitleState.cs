using Cinderhold;
using Cinderhold.Engine;

/// <summary>The player is in and looks at the title screen.</summary>
public static class TitleState
{
    public const string Music = "music_title";

    private static TitleScreen? _screen;

    public static void Enter()
    {
        Leave();
        _screen = TitleScreen.Open(UIManager.instance!.underUILayer!.Transform);
        _screen.Play = Play;
        _screen.Account = ShowAccount;
        _screen.ChangeLanguage = ChangeLanguage;
        _screen.MendFiles = AskToMend;
        PreLoadView.UnLoad();
        AudioFacade.PlayLong(Music);
    }

    public static void Leave()
    {
        if (_screen != null) _screen.SceneObject.Destroy();
        _screen = null;
    }

    private static void Play()
    {
        if (TutorialUtil.IsNewPlayer && LoadingAnimation.loadingPanelAnimation is { } preface)
        {
            preface.ClearVersion();
            preface.OnLoginFinishAndPlayGuide();
            return;
        }
        LoadingAnimation.UnLoad();
        Leave();
        LevelMap.Enter();
    }

    private static void ShowAccount() => UIManager.instance!.ShowCommonPopupView(new CommonPopupViewInitData
    {
        TitleKey = Language.GetContent("title_account"),
        ContentKey = Language.GetContent("title_account_name", LoginState.UserName, ClientConfig.userId),
        ConfirmKey = Language.GetContent("title_ok"),
    });

    /// <summary>The texts are read at the start, so the game begins anew in the other language.</summary>
    private static void ChangeLanguage()
    {
        StoredSettings.Set("Language", Language.currentLanguage == "English" ? "Chinese" : "English");
        MainReloadManager.ReloadGame();
    }

    private static void AskToMend() => UIManager.instance!.ShowCommonPopupView(new CommonPopupViewInitData
    {
        TitleKey = Language.GetContent("title_mend"),
        ContentKey = Language.GetContent("title_mend_ask"),
        ConfirmKey = Language.GetContent("title_mend_confirm"),
        CancelKey = Language.GetContent("title_mend_cancel"),
        ShowCancelButton = true,
        OnConfirmButtonAction = MainReloadManager.ReloadGame,
    });
}
