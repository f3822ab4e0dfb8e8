namespace Cinderhold;

/// <summary>A 2D figure whose animator keeps its state while the figure is hidden.</summary>
public class Battle2DElementInfo : BattleElementInfo
{
    protected override void DoAwake()
    {
        if (ani != null) ani.KeepsStateWhileInactive = true;
    }
}
