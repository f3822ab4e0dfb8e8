namespace Cinderhold;

// One of the town, who watches the battle.
public partial class ZEraseNormalBattleView
{
    private void PlayTopGirlIdleAnim()
    {
    }

    private void PlayTopGirlSuccessAnim()
    {
    }

    private void PlayTopGirlFailAnim()
    {
    }
}
