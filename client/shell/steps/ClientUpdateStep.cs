using Cinderhold.Engine;
using ZAD.EXCEPTION;

namespace Cinderhold;

/// <summary>Stops the start of a client that is too old for the servers.</summary>
public class ClientUpdateStep
{
    public void Enter()
    {
        if (PlatformManager.IsReleasePackage && ClientConfig.appVersionNum < ClientConfig.minVersionNum)
            ErrorManager.instance.ShowTip(Language.GetContent("public3309"), static () =>
            {
                if (!string.IsNullOrEmpty(ClientConfig.appURL)) Machine.OpenUrl(ClientConfig.appURL);
            }, isHide: false);
        else AppLaunch.Instance!.OnCheckClientUpdateFinish();
    }
}
