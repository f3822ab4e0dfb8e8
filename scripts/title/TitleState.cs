using Cinderhold;

/// <summary>The state in which the player is logged in and sees the title screen.</summary>
public sealed class TitleState() : GameState(StateKind.Title, "music_title")
{
    private bool _isOpeningBegun;

    public override void Enter(GameState? previous)
    {
        var screen = Own(new TitleScreen(UIManager.instance!.underUILayer!));
        screen.Play = Play;
        screen.Account = () => Window.Open(() => new ProfileWindow());
        screen.ChangeLanguage = GameLanguage.Switch;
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
        Opening.Resume();
    }

    private static void AskToMend() => Question.Ask(Language.GetContent("title_mend"), Language.GetContent("title_mend_ask"),
        ServerLine.RestartGame, null, Language.GetContent("title_mend_confirm"));
}
