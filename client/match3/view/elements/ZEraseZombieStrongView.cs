namespace Cinderhold;

/// <summary>Shows one of the strong dead.</summary>
public class ZEraseZombieStrongView : ZEraseZombieBaseView
{
    protected override bool IsOwn(ZEraseElement element) => element is ZEraseZombieStrongElement;
}
