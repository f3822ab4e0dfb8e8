using System.Numerics;

namespace Guide.Battle;

/// <summary>One unit: its template in Guide/GuideBattle, and its place inside the team.</summary>
public class BattleUnitData
{
    public string templateName = "";
    public Vector3 position;
}
