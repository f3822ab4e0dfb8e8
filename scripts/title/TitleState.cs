using Cinderhold;
using Cinderhold.Engine;

/// <summary>The state in which the player is logged in and sees the title screen.</summary>
public sealed class TitleState() : GameState(StateKind.Title, "music_title")
{
    // The button flashes when it is clicked, and its word is not seen at first.
    private const float SecondsToFlash = 0.3f;

    private bool _isLeaving;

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
        if (_isLeaving) return;
        _isLeaving = true;
        if (TutorialUtil.IsNewPlayer && LoadingAnimation.loadingPanelAnimation is { } preface)
        {
            preface.ClearVersion();
            preface.OnLoginFinishAndPlayGuide();
            return;
        }
        MapCurtain.Prepare();
        Timers.Start(GoOn, SecondsToFlash);
    }

    private static void GoOn()
    {
        MapCurtain.Close();
        LoadingAnimation.UnLoad();
        Opening.Resume();
    }

    private static void AskToMend() => Question.Ask(Language.GetContent("title_mend"), Language.GetContent("title_mend_ask"),
        ServerLine.RestartGame, null, Language.GetContent("title_mend_confirm"));
}
