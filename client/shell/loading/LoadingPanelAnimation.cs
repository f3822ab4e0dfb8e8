using System.Globalization;
using Cinderhold;
using Cinderhold.Engine;

namespace Game.Preloader.Skin;

/// <summary>Welcomes a new player with a short animation: two lines of dialogue are shown, then the first puzzle opens.</summary>
public class LoadingPanelAnimation : Component
{
    private const float SecondsToPuzzle = 2.5f, LeastSecondsPerLine = 0.8f;

    public TimelineDirector? playableDirector;
    public Label? dialogueText;
    public SceneObject? panelBtn;
    public SpriteWidget[] bubble = [];
    public Label? lblVersion;

    /// <summary>A mark that is visible while a click continues the dialogue.</summary>
    public SceneObject? waitMark;

    [NotAuthored] public byte index = 1, num = 2;
    private bool _isReady;

    private void OnFirstFrame() => ShowDialogueText(false);

    private void OnActivated()
    {
        if (panelBtn != null) EventListener.Get(panelBtn).onClick = _ => OnClickDialogue();
    }

    private void OnDeactivated()
    {
        if (panelBtn != null) EventListener.Get(panelBtn).onClick = null;
        _isReady = false;
    }

    /// <summary>Starts the animation after the login. Clicks have an effect from the first line of dialogue on.</summary>
    public void OnLoginFinishAndPlayGuide()
    {
        if (playableDirector != null) playableDirector.Play();
        else OnStartDialogueEvent();
    }

    /// <summary>Called by the timeline: pauses it and shows the first line of dialogue.</summary>
    public void OnStartDialogueEvent()
    {
        ShowDialogueText(true);
        if (playableDirector != null) playableDirector.Pause();
        ShowDialogue(index++);
    }

    /// <summary>Called by the timeline at its end; nothing is left to do.</summary>
    public void OnFinishedEvent()
    {
    }

    public void OnClickDialogue()
    {
        if (!_isReady) return;
        SetReady(false);
        if (index <= num)
        {
            ShowDialogue(index++);
            return;
        }
        ShowDialogueText(false);
        if (playableDirector != null) playableDirector.Play();
        CallLater(nameof(OnOpenNext), SecondsToPuzzle);
    }

    public void ShowDialogue(byte number)
    {
        if (dialogueText != null) dialogueText.text = Language.GetContent("loading_dec_" + number.ToString(CultureInfo.InvariantCulture));
        SetBubbleState(number);
        // Without this delay the second click of a double click would skip the line.
        CallLater(nameof(WaitForClick), LeastSecondsPerLine);
    }

    public void SetBubbleState(int number)
    {
        for (int i = 0; i < bubble.Length; i++) bubble[i].SceneObject.SetActive(i == number - 1);
    }

    /// <summary>Opens the first puzzle; the tutorial starts after it.</summary>
    public void OnOpenNext()
    {
        OnInitMap();
        SmallPuzzleStoryControl.Instance.OpenPuzzleMiniView(Settings.match3GuileLevelList ?? [], (_, _) => SceneObject.SetActive(false),
            static () => HotFixUtilHelper.InvokeMethod("TutorialUtil", "CheckNewPlayerAndStartTutorial", []));
    }

    public void OnInitMap() => HotFixUtilHelper.InvokeMethod("LoginState", "OnGuideAnimFinish", []);

    public void SetVersion(string appVersion, int assetVersion)
    {
        if (lblVersion != null) lblVersion.text = string.Create(CultureInfo.InvariantCulture, $"{appVersion}.{assetVersion}");
    }

    public void ClearVersion()
    {
        if (lblVersion != null) lblVersion.text = "";
    }

    public void StopAnim()
    {
        if (playableDirector != null) playableDirector.Stop();
    }

    private void WaitForClick() => SetReady(true);

    private void SetReady(bool isReady)
    {
        _isReady = isReady;
        if (waitMark != null) waitMark.SetActive(isReady);
    }

    private void ShowDialogueText(bool visible)
    {
        if (dialogueText != null) dialogueText.SceneObject.SetActive(visible);
    }
}
