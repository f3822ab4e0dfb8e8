/*
 * Drives the widgets of the loading screen, which start-up code reaches through PreLoadView.
 * OnFirstFrame connects the buttons and starts the customer service and the tips; OnFrame then
 * resolves a waiting text key and moves the progress towards its goal. Progress is a fraction,
 * with 1 for a full bar, that SetCurrentProgress writes to the bar and the percent label. Widgets
 * may be missing, so they are tested for null before use.
 */
using System;
using System.Collections;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The loading screen: shows progress, tips and errors while the game starts.</summary>
public partial class LoadingComponent : Component
{
    /// <summary>
    /// Tips are numbered from 1 to TipCount, and a text must exist for each: ShowTips waits at a
    /// number without one.
    /// </summary>
    private const int TipCount = 10;
    private const float SecondsForTip = 8, PointsPerSecond = 15;

    public ProgressBar? progressBar;
    public Label? progressLabel, percentLabel, fullLabel, versionLabel, restartLabel, infoLabel;
    public TextureWidget? bgTex;
    public Panel? tipPanel;
    public Label? tipContentLabel;
    public TextureWidget? tipOkButton, tipGMButton;
    public SceneObject? newInstallRoot;
    public TextureWidget? newInstallIcon;
    public Label? newInstallLabel, newInstallBtnLabel;

    [NotAuthored] public int uiWidth;
    [NotAuthored] public Action? keFuCallback;
    private string progressText = "", percentText = "", progressLabelKey = "", m_updateUrl = "";
    private float _currentProgress;
    private float? _progressGoal;
    private int infoIndex = 1;
    private Routine? infoLabelRoutine;
    private Action? tipOkCallBack;
    private bool tipIsHide;

    private void OnFirstFrame()
    {
        Listen(tipOkButton, OnTipOkClick);
        // The callback is read at the click, not here, so PreLoadView.Init may set keFuCallback
        // later.
        Listen(tipGMButton, () => keFuCallback?.Invoke());
        Listen(newInstallIcon, () =>
        {
            if (m_updateUrl != "") Machine.OpenUrl(m_updateUrl);
        });
        if (tipPanel != null) tipPanel.SceneObject.SetActive(false);
        StartCustomerService();
        StartUpdateInfoLabel();
    }

    private void OnFrame()
    {
        // The key may have been set before the texts were loaded; its text is shown as soon as they are.
        if (progressLabelKey != "" && Language.HasContent(progressLabelKey))
        {
            setProgressText(Language.GetContent(progressLabelKey));
            progressLabelKey = "";
        }
        if (_progressGoal is not { } goal) return;
        // 15 points per second are 0.15 of the bar, so going from 0 to 0.6 takes 4 seconds. Min
        // below makes the last step land exactly on the goal.
        float next = _currentProgress + PointsPerSecond / 100 * Time.UnscaledDeltaTime;
        if (next >= goal) _progressGoal = null;
        SetCurrentProgress(MathF.Min(next, goal));
    }

    public void SetActive(bool active)
    {
        SceneObject.SetActive(active);
        if (restartLabel != null) restartLabel.SceneObject.SetActive(active);
        if (bgTex != null) bgTex.SceneObject.SetActive(active);
    }

    public void SetProgressBarActive(bool active)
    {
        if (progressBar != null) progressBar.SceneObject.SetActive(active);
    }

    public float GetCurrentProgress() => _currentProgress;

    /// <summary>
    /// The bar gets the value as it is, while the label's is clamped to 0 to 1. The label is
    /// rewritten only if the value changes in whole thousandths: 0.2561 and 0.2564 both count as
    /// 256. A goal set by TweenProgressTo stays in force and goes on from the new value;
    /// ClearProgress drops it.
    /// </summary>
    public void SetCurrentProgress(float value)
    {
        bool changed = (int)(value * 1000) != (int)(_currentProgress * 1000);
        _currentProgress = value;
        if (progressBar != null) SetProgress(progressBar, value);
        if (percentLabel != null && changed) setPercentText(Math.Clamp(value, 0, 1).ToString("00.0%", CultureInfo.InvariantCulture));
    }

    public void SetProgress(ProgressBar bar, float value) => bar.value = value;

    public void ClearProgress(float value)
    {
        _progressGoal = null;
        SetCurrentProgress(value);
    }

    public void ResetProgress()
    {
        _currentProgress = 0;
        ClearProgress(0);
        // With the progress already at 0, SetCurrentProgress sees no change and writes no
        // percentage, so the text is set here, in the format used there (5 percent is 05.0%).
        if (percentLabel != null) setPercentText("00.0%");
    }

    /// <summary>Raises the progress to a value by 15 percent per second. A lower value is set at once.</summary>
    public void TweenProgressTo(float value)
    {
        D.warn("TweenProgressTo {0}", value);
        _progressGoal = value;
    }

    /// <summary>
    /// Only stores the key; OnFrame shows its text once and then clears the key. An empty key
    /// cancels a waiting one.
    /// </summary>
    public void setProgressLabelKey(string key) => progressLabelKey = key;

    public void setProgressText(string text)
    {
        progressText = text;
        if (progressLabel != null) progressLabel.text = text;
        ShowFullText();
    }

    public void setPercentText(string text)
    {
        percentText = text;
        if (percentLabel != null) percentLabel.text = text;
        ShowFullText();
    }

    public void StartUpdateInfoLabel()
    {
        if (!IsRunning) return;
        // PreLoadView.Init and OnFirstFrame both call this; stopping the earlier routine keeps two
        // loops from advancing infoIndex together.
        StopRoutine(infoLabelRoutine);
        if (infoLabel != null) infoLabelRoutine = StartRoutine(ShowTips());
    }

    /// <summary>Shows a message with a button to confirm it.</summary>
    public void SetTip(string text, Action? callback, bool isHide)
    {
        if (tipPanel == null) return;
        (tipOkCallBack, tipIsHide) = (callback, isHide);
        if (tipContentLabel != null) tipContentLabel.text = text;
        tipPanel.SceneObject.SetActive(true);
    }

    public void ShowUpdateInstallInfo(string url)
    {
        m_updateUrl = url;
        if (newInstallRoot != null) newInstallRoot.SetActive(url != "");
        if (newInstallLabel != null) newInstallLabel.text = Language.GetContent("loadingNewVersionDesc");
        if (newInstallBtnLabel != null) newInstallBtnLabel.text = Language.GetContent("loadingNewVersionUpdate");
    }

    public void UnLoad()
    {
        SetActive(false);
        if (bgTex == null || bgTex.mainTexture is not { } image || image == null) return;
        // This widget lets go of the image first; otherwise the search below could find it here
        // and keep the image alive.
        bgTex.mainTexture = null;
        // The next screen may show the same image, so it is destroyed only if no other widget uses it.
        if (!Scenes.FindAll<TextureWidget>().Exists(other => other.mainTexture == image)) image.DestroyNow();
    }

    private IEnumerator ShowTips()
    {
        while (true)
        {
            string key = "LoadingTips_" + infoIndex.ToString(CultureInfo.InvariantCulture);
            if (!Language.HasContent(key))
            {
                yield return null;
                continue;
            }
            infoLabel!.text = Language.GetContent(key);
            // Goes from 3 to 4, and from 10 back to 10 % 10 + 1 = 1. Being a field, the index
            // outlives the routine, so a restart continues with the next tip.
            infoIndex = infoIndex % TipCount + 1;
            yield return new WaitSeconds(SecondsForTip);
        }
    }

    private void OnTipOkClick()
    {
        tipOkCallBack?.Invoke();
        if (tipPanel != null) tipPanel.SceneObject.SetActive(!tipIsHide);
    }

    private void ShowFullText()
    {
        if (fullLabel != null) fullLabel.text = progressText + " " + percentText;
    }

    /// <summary>
    /// Adds a handler with each call, so registering a button twice would run its action twice per
    /// click.
    /// </summary>
    private static void Listen(Widget? button, Action action)
    {
        if (button != null) EventListener.Get(button.SceneObject).onClick += _ => action();
    }
}
