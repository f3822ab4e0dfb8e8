using System.Numerics;

namespace Guide.Battle;

/// <summary>A unit of a team: its template in the folder Guide/GuideBattle, and its position inside the team.</summary>
public class BattleUnitData
{
    public string templateName = "";
    public Vector3 position;
}
