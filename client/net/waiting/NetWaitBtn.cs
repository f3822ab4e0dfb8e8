using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Covers a button while the chat server has not answered the command that the button sends.</summary>
public class NetWaitBtn : Component
{
    /// <summary>The number of the chat command that the button sends; 0 if it sends none.</summary>
    [Authored] private int netWaitCMD;
    [NotAuthored] public NetWaitingBtn? WaitingGa;

    public int NetWaitCMD
    {
        get => netWaitCMD;
        set => netWaitCMD = value;
    }

    public void ShowWaitCMD() => NetWaitingBtn.InitCMDWait(netWaitCMD, Transform, overlay => WaitingGa = overlay);

    /// <summary>Covers the button if the answer is still missing, and uncovers it otherwise.</summary>
    public void StartWaitCMDListening()
    {
        if (netWaitCMD <= 0 || !ChatSocket.instance.ContainCMD((short)netWaitCMD)) DelWaitBtn();
        else if (WaitingGa == null) ShowWaitCMD();
    }

    public void DelWaitBtn()
    {
        if (WaitingGa == null || WaitingGa.mCMD != netWaitCMD) return;
        WaitingGa.SceneObject.Destroy();
        WaitingGa = null;
    }

    private void OnActivated()
    {
        DelWaitBtn();
        StartWaitCMDListening();
    }

    private void OnDeactivated() => DelWaitBtn();
}
