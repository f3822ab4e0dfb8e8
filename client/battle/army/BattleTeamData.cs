namespace Guide.Battle;

/// <summary>The units of a team, in the order in which they are made.</summary>
public class BattleTeamData
{
    public BattleUnitData[] battleUnitDatas = [];
}
