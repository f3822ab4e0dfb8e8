namespace Cinderhold;

/// <summary>Lies over the battle while the player chooses where a booster acts.</summary>
public class ZEraseBattlePropsUseView : ZGameDialogBase
{
    public void Init(ZEraseMapController controller, ZEraseNormalBattleView battleView)
    {
    }

    public void ShowView()
    {
    }

    public void SetBoosterById(string boosterId)
    {
    }
}
