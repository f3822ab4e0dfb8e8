using System.Collections;
using Cinderhold.Engine;

namespace GameUpdate;

// The messages for the player after an error.
public partial class UpdateManager
{
    /// <summary>Waits until the player wants to try again. Without a panel, it does not wait.</summary>
    private IEnumerator FailedToConnectServerRoutine()
    {
        if (m_updatePanel == null) yield break;
        yield return m_updatePanel!.ShowMessageBox(GetString("FailedToConnectServer"), UpdatePanel.MessageBoxType.RETRY, _ => m_updatePanel.CloseMessageBox());
    }

    /// <summary>The game does not start after this error. The player can quit or install a newer version.</summary>
    private IEnumerator UpdateFailedRoutine()
    {
        if (m_updatePanel == null) yield break;
        var panel = m_updatePanel!;
        if (m_versionInfo.isEvaluation)
        {
            yield return panel.ShowMessageBox(GetString("FailedToConnectServer"), UpdatePanel.MessageBoxType.OK, result =>
            {
                LogToFile("onEvaluationcallback result:" + result);
                GameLoop.Quit();
            });
        }
        else if (m_updateReturnCode == UpdateReturnCode.NoUpdateForMinVersion)
        {
            yield return panel.ShowMessageBox(GetString("FailedUpdateForMinVersion"), UpdatePanel.MessageBoxType.OK, _ => OpenUrl(m_versionInfo.packageUrl));
            yield return new WaitSeconds(float.MaxValue);
        }
        else
        {
            yield return panel.ShowMessageBox(GetString("UpdateFailed"), UpdatePanel.MessageBoxType.OK, _ =>
            {
                panel.CloseMessageBox();
                GameLoop.Quit();
            });
        }
    }

    private void OpenUrl(string url)
    {
        LogToFile($"[UpdateManager.OpenUrl] url={url}.");
        Machine.OpenUrl(url);
    }
}
