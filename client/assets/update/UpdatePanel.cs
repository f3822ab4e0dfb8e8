/*
 * Shows the state of an update and takes the player's answers. Init has to run first, since it
 * finds the widgets and connects the buttons that the other methods use. An opening animation
 * moves the bar until SetProgress brings measured values, and ReleaseSequence stops it so that the
 * two do not write to the bar by turns. ShowMessageBox waits frame by frame on
 * m_isMessageBoxVisible; a click calls the stored callback, which has to call CloseMessageBox to
 * end the wait.
 */
using System;
using System.Collections;
using System.Globalization;
using Cinderhold;
using Cinderhold.Engine;

namespace GameUpdate;

/// <summary>The panel of the update: a progress bar, a status line, questions, and the offer of a newer version of the game.</summary>
public class UpdatePanel : Component
{
    /// <summary>
    /// RETRY shares the single button with OK: it only gets another label, and a click on it
    /// answers OK.
    /// </summary>
    public enum MessageBoxType
    {
        None = 0,
        OK = 1,
        RETRY = 2,
        OK_CANCEL = 3,
        YES_NO = 4,
    }

    public enum MessageBoxResult
    {
        None = 0,
        OK = 1,
        CANCEL = 2,
        YES = 3,
        NO = 4,
    }

    private SceneObject progressParent = null!, stateParent = null!, msgBoxParent = null!, newInstallParent = null!, msgBoxButtons = null!;
    private ProgressBar progressBar = null!;
    private Label txtProgress = null!, txtInfo = null!, txtMsgTitle = null!, txtMsgContent = null!, txtStatInfo = null!, txtSingleOK = null!;
    private Label txtNewInstallBtn = null!, txtNewInstallInfo = null!;
    private Button btnSingleOK = null!, btnOK = null!, btnCancel = null!, btnYes = null!, btnNo = null!, btnUpdatePackage = null!;

    private bool m_isMessageBoxVisible;
    private Action<MessageBoxResult>? m_messageBoxCallback;
    private string m_installUrl = "";
    private TweenSequence? sequence;

    public void Init()
    {
        FindParts();
        txtInfo.text = txtProgress.text = "";
        progressBar.value = 0;
        progressParent.SetActive(true);
        SetButtonInfo(btnSingleOK, "ButtonOK", MessageBoxResult.OK);
        SetButtonInfo(btnOK, "ButtonOK", MessageBoxResult.OK);
        SetButtonInfo(btnCancel, "ButtonCancel", MessageBoxResult.CANCEL);
        SetButtonInfo(btnYes, "ButtonYes", MessageBoxResult.YES);
        SetButtonInfo(btnNo, "ButtonNo", MessageBoxResult.NO);
        // Assigning the list replaces earlier handlers, so a second Init does not open the address
        // twice. The address is read at the click and can be set later by ShowNewInstall.
        btnUpdatePackage.onClick = [new(() =>
        {
            if (m_installUrl != "") Machine.OpenUrl(m_installUrl);
        })];

        // The bar moves from the beginning, though there is no progress to measure yet.
        ReleaseSequence();
        // The second tween starts at 0.05, where the first ends, so the bar does not jump; it
        // stops at 20.00% until SetProgress is called. The field is cleared at the end, so that
        // ReleaseSequence has no finished sequence to kill.
        sequence = Tweens.Sequence().Append(Tweens.Between(0, 0.05f, 1, UpdateProgressInfo))
            .Append(Tweens.Between(0.05f, 0.2f, 19, UpdateProgressInfo)).OnComplete(() => sequence = null);
    }

    public string GetString(string key) => UpdateString.GetInstance().GetString(key);

    public void SetProgress(float percent, string message, string speed)
    {
        ReleaseSequence();
        txtInfo.text = message;
        UpdateProgressInfo(percent);
    }

    /// <summary>
    /// Takes a fraction, not a percentage: 0.256 sets the bar to 0.256 and shows 25.60%, with a
    /// point in any system language.
    /// </summary>
    public void UpdateProgressInfo(float percent)
    {
        progressBar.value = percent;
        txtProgress.text = string.Format(CultureInfo.InvariantCulture, "{0:0.00}%", percent * 100);
    }

    public void ReleaseSequence()
    {
        sequence?.Kill();
        sequence = null;
    }

    public void ShowStatInfo(string text) => txtStatInfo.text = text;

    /// <param name="isEvaluation">Whether the build is under review, when fewer details are shown.</param>
    public void ChangeUpdateStatus(UpdateStatus status, bool isEvaluation)
    {
        // A status without a case leaves the line as it was. UpdateFinish changes no text, but
        // stops the opening animation if no download has done so.
        switch (status)
        {
            case UpdateStatus.Initializer: Show("StatConnectDir", "StatConnectDir"); break;
            case UpdateStatus.CheckVersion: Show("StatCheckVersion", "StatConnectDir"); break;
            case UpdateStatus.CheckLocalResource: Show("StatCheckLocalResource", "StatConnectDir"); break;
            case UpdateStatus.BeginDownResource: Show("StatDownloadResource", "StatInitResource"); break;
            case UpdateStatus.DeleteNoUseFile: Show("StatDeleteNoUseFile", "StatInitResource"); break;
            case UpdateStatus.DeleteNoUseFileFinish: Show("StatUpdateFinish", "StatInitResource"); break;
            case UpdateStatus.UpdateFinish: ReleaseSequence(); break;
        }

        void Show(string key, string evaluationKey) => ShowStatInfo(GetString(isEvaluation ? evaluationKey : key));
    }

    /// <summary>Shows a message box and ends when it was closed by its callback.</summary>
    public IEnumerator ShowMessageBox(string msgInfo, MessageBoxType boxType, Action<MessageBoxResult>? callback)
    {
        txtMsgTitle.text = GetString("MsgBoxTitle");
        // One group of buttons is shown at most; with None there is no button, so only a call of
        // CloseMessageBox from elsewhere ends the wait.
        btnSingleOK.SceneObject.SetActive(boxType is MessageBoxType.OK or MessageBoxType.RETRY);
        foreach (var button in (ReadOnlySpan<Button>)[btnOK, btnCancel]) button.SceneObject.SetActive(boxType == MessageBoxType.OK_CANCEL);
        foreach (var button in (ReadOnlySpan<Button>)[btnYes, btnNo]) button.SceneObject.SetActive(boxType == MessageBoxType.YES_NO);
        msgBoxParent.SetActive(true);
        txtSingleOK.text = GetString(boxType == MessageBoxType.RETRY ? "ButtonRetry" : "ButtonOK");
        (m_isMessageBoxVisible, m_messageBoxCallback) = (true, callback);
        txtMsgContent.text = msgInfo;
        while (m_isMessageBoxVisible) yield return null;
    }

    /// <summary>
    /// A click does not close the box by itself, so the callback decides; without this call
    /// ShowMessageBox goes on waiting. Dropping the callback makes later clicks do nothing.
    /// </summary>
    public void CloseMessageBox()
    {
        (m_messageBoxCallback, m_isMessageBoxVisible) = (null, false);
        msgBoxParent.SetActive(false);
    }

    /// <summary>Offers a newer version of the game; an empty address removes the offer.</summary>
    public void ShowNewInstall(string installUrl)
    {
        m_installUrl = installUrl;
        newInstallParent.SetActive(installUrl != "");
        if (installUrl == "") return;
        txtNewInstallBtn.text = GetString("ButtonUpdate");
        txtNewInstallInfo.text = GetString("loadingNewVersionDesc");
    }

    /// <summary>
    /// The tween calls a method of this panel, so it must not outlive the object.
    /// </summary>
    private void OnObjectDestroyed() => ReleaseSequence();

    private void SetButtonInfo(Button button, string key, MessageBoxResult result)
    {
        // A button without its label is logged, and the others are still set up, while a part
        // missing in FindParts ends Init with an exception.
        try
        {
            Part<Label>(button.Transform, "label").text = GetString(key);
            // Looks up the callback at the click, so this one handler serves each later message
            // box.
            button.onClick = [new(() => m_messageBoxCallback?.Invoke(result))];
        }
        catch (Exception exception)
        {
            OutputLogger.Error(exception.ToString());
        }
    }

    private void FindParts()
    {
        // Parents come before the parts that are searched below them, and btnSingleOK before its
        // label.
        progressParent = Part("widgets/progressParent");
        stateParent = Part("widgets/stateParent");
        msgBoxParent = Part("msgBoxParent");
        newInstallParent = Part("UpdateNow");
        progressBar = Part<ProgressBar>(progressParent.Transform, "progressBar");
        txtProgress = Part<Label>(progressParent.Transform, "txtProgress");
        txtInfo = Part<Label>(progressParent.Transform, "txtInfo");
        msgBoxButtons = Part("msgBoxParent/msgBoxButtons");
        txtMsgTitle = Part<Label>(msgBoxParent.Transform, "txtTitle");
        txtMsgContent = Part<Label>(msgBoxParent.Transform, "msgParent/txtMsgContent");
        var buttons = msgBoxButtons.Transform;
        btnSingleOK = Part<Button>(buttons, "btnSingleOK");
        btnOK = Part<Button>(buttons, "btnOK");
        btnCancel = Part<Button>(buttons, "btnCancel");
        (btnYes, btnNo) = (Part<Button>(buttons, "btnYes"), Part<Button>(buttons, "btnNo"));
        txtStatInfo = Part<Label>(stateParent.Transform, "txtStateInfo");
        txtSingleOK = Part<Label>(btnSingleOK.Transform, "label");
        btnUpdatePackage = Part<Button>(newInstallParent.Transform, "updateButton");
        txtNewInstallBtn = Part<Label>(newInstallParent.Transform, "labelButton");
        txtNewInstallInfo = Part<Label>(newInstallParent.Transform, "label");
    }

    private SceneObject Part(string path) =>
        (Transform.Find(path) ?? throw new InvalidOperationException($"{SceneObject.Name}: expected a part {path}")).SceneObject;

    /// <summary>
    /// A missing child and a child without the component end in the same exception, which names the
    /// type and the path.
    /// </summary>
    private static T Part<T>(Transform above, string path) where T : Component =>
        above.Find(path)?.GetComponent<T>() ?? throw new InvalidOperationException($"{above.Name}: expected a {typeof(T).Name} at {path}");
}
