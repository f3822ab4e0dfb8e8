namespace Cinderhold;

/// <summary>Displays a strong zombie.</summary>
public class ZEraseZombieStrongView : ZEraseZombieBaseView
{
    protected override bool IsOwn(ZEraseElement element) => element is ZEraseZombieStrongElement;
}
