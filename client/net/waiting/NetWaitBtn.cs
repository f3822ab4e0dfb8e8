using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>On a button that asks the server something: covers it while the answer is awaited.</summary>
public class NetWaitBtn : Component
{
    /// <summary>The chat command that the button sends; 0 for none.</summary>
    [Authored] private int netWaitCMD;
    [NotAuthored] public NetWaitingBtn? WaitingGa;

    public int NetWaitCMD
    {
        get => netWaitCMD;
        set => netWaitCMD = value;
    }

    public void ShowWaitCMD() => NetWaitingBtn.InitCMDWait(netWaitCMD, Transform, overlay => WaitingGa = overlay);

    /// <summary>Covers the button or uncovers it, as the answer is awaited or not.</summary>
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
