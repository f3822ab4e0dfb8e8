using Cinderhold;
using Cinderhold.Engine;

/// <summary>The player is in and looks at the title screen.</summary>
public sealed class TitleState() : GameState(StateKind.Title, "music_title")
{
    private bool _isOpeningBegun;

    public override void Enter(GameState? previous)
    {
        var screen = Own(new TitleScreen(UIManager.instance!.underUILayer!));
        screen.Play = Play;
        screen.Account = () => Window.Open(() => new AccountWindow());
        screen.ChangeLanguage = ChangeLanguage;
        screen.MendFiles = AskToMend;
        PreLoadView.UnLoad();
    }

    private void Play()
    {
        if (_isOpeningBegun) return;
        if (TutorialUtil.IsNewPlayer && LoadingAnimation.loadingPanelAnimation is { } preface)
        {
            _isOpeningBegun = true;
            preface.ClearVersion();
            preface.OnLoginFinishAndPlayGuide();
            return;
        }
        LoadingAnimation.UnLoad();
        States.GoHome();
    }

    /// <summary>The texts are read at the start, so the game begins anew in the other language.</summary>
    private static void ChangeLanguage()
    {
        StoredSettings.Set("Language", Language.currentLanguage == "English" ? "Chinese" : "English");
        MainReloadManager.ReloadGame();
    }

    private static void AskToMend() => Question.Ask(Language.GetContent("title_mend"), Language.GetContent("title_mend_ask"),
        MainReloadManager.ReloadGame, null, Language.GetContent("title_mend_confirm"));
}
