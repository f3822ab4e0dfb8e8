using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Guide.Battle;

namespace Cinderhold.Scenes;

/// <summary>Creates teams of the opening's battle for benchmarks and tests.</summary>
public static class SampleTeams
{
    private static readonly string[] _mix = ["Soldier", "Soldier", "Tank", "Missile", "Helicopter"];

    /// <summary>Creates a team with units of all kinds, in rows of ten at this height.</summary>
    public static BattleTeam Make(int count, float y, BattleSideType side) =>
        Make(y, side, [.. Enumerable.Range(0, count).Select(i => _mix[i % _mix.Length])]);

    public static BattleTeam Make(float y, BattleSideType side, params string[] kinds)
    {
        var team = new SceneObject($"{side}").AddComponent<BattleTeam>();
        var units = kinds.Select((kind, i) =>
            new BattleUnitData { templateName = "GuideBattle_" + kind, position = new Vector3(i % 10, i / 10 * 0.2f, 0) });
        var fade = (MeshResourceSetPack?)ResourceFacade.instance.LoadObject("Serialized/Army/ArmyFadePack", ResourceType.Other, "", false);
        team.Init(new BattleTeamData { battleUnitDatas = [.. units] }, new Vector2(0, -MathF.Sign(y)), side, fade);
        team.SetPosition(new Vector3(0, y, 0));
        return team;
    }
}
