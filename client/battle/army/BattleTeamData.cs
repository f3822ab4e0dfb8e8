namespace Guide.Battle;

/// <summary>The units of a team, in the order of their creation.</summary>
public class BattleTeamData
{
    public BattleUnitData[] battleUnitDatas = [];
}
