using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace Guide.Battle;

/// <summary>
/// A group of units that march together in the battle at the start of the game. The scripts control when they move, fire and die.
/// </summary>
public class BattleTeam : Component
{
    public const string TemplateFolder = "Guide/GuideBattle/";

    private readonly OrderedDictionary<BattleUnitType, BattleGroup> _groupList = [];
    private BattleSideType _type;
    private BattleTeamData _battleTeamData = new();

    // The direction is not normalized; its length affects the speed.
    private Vector2 _dir;
    private Vector3 _dir3;
    private float _speed, _moveTime, _passTime;

    private bool _isAttack;
    private List<BattleUnitType>? _attackUnitTypes;
    private BattleTeam? _targetTeam;

    public BaseBattleUnit? Hero { get; set; }
    public Vector3 HeroPos { get; set; }

    /// <summary>Set by the scripts. No further volleys are fired at a dead team.</summary>
    public bool IsDead { get; set; }

    /// <summary>
    /// Whether the team contains the hero. Reading this property also sets <see cref="Hero"/> and <see cref="HeroPos"/>.
    /// </summary>
    public bool HasHero
    {
        get
        {
            if (_groupList.Values.FirstOrDefault(group => group.HasHero) is not { } found) return false;
            (Hero, HeroPos) = (found.Hero, found.HeroPos);
            return true;
        }
    }

    /// <param name="pack">The materials with which the 3D models fade out.</param>
    public void Init(BattleTeamData battleTeamData, Vector2 dir, BattleSideType type, MeshResourceSetPack? pack)
    {
        (_type, _battleTeamData) = (type, battleTeamData);
        (_dir, _dir3) = (dir, new Vector3(dir, 0));
        CreateUnits(pack);
    }

    public void SetPosition(Vector3 position) => Transform.LocalPosition = position;

    /// <summary>Changes the direction and the animation. A current movement is neither started nor stopped.</summary>
    public void Play(MapArmyBodyState state, Vector2 dir)
    {
        (_dir, _dir3) = (dir, new Vector3(dir, 0));
        foreach (var group in _groupList.Values) group.Play(state, _dir3);
    }

    public void Move(float moveTime, float moveSpeed)
    {
        _moveTime = moveTime;
        _passTime = 0;
        _speed = moveSpeed;
        Play(MapArmyBodyState.Walk, _dir);
    }

    public void Idle()
    {
        _speed = _moveTime = 0;
        Play(MapArmyBodyState.Idle, _dir);
    }

    public void EnableSelect(bool enable)
    {
        foreach (var group in _groupList.Values) group.EnableSelect(enable);
    }

    /// <summary>Orders an attack. Each call adds a type of unit to the attack and replaces the target of all types.</summary>
    public void Attack(BattleUnitType unitType, BattleTeam? targetTeam)
    {
        _isAttack = true;
        AddAttackUnitType(unitType);
        _targetTeam = targetTeam;
    }

    /// <summary>Fires the volleys that are due. The scripts call this method once per frame.</summary>
    public void OnUpdate()
    {
        if (!_isAttack || _targetTeam == null || _targetTeam.IsDead) return;
        foreach (var group in _groupList.Values)
            if (UnitTypeInAttack(group.Type) && group.CanAttack)
                StartRoutine(group.GotoAttack(_targetTeam.GetOneGroup()));
    }

    /// <summary>Lets the units of a type die one after another.</summary>
    public void Dead(BattleUnitType unitType)
    {
        if (_groupList.TryGetValue(unitType, out var group)) StartRoutine(group.GotoDead());
    }

    public void Dispose()
    {
        StopAllRoutines();
        foreach (var group in _groupList.Values) group.Dispose();
        _groupList.Clear();
        _targetTeam = null;
        SceneObject.Destroy();
    }

    private static bool Is3D(string skin) => skin != "GuideBattle_Soldier";

    private static BattleUnitType GetUnitType(string skin) => skin switch
    {
        "GuideBattle_Tank" => BattleUnitType.Tank,
        "GuideBattle_Missile" => BattleUnitType.Missile,
        "GuideBattle_Helicopter" => BattleUnitType.Helicopter,
        _ => BattleUnitType.Soldier,
    };

    private void OnFrame()
    {
        if (_speed <= 0 || _moveTime <= 0) return;
        _passTime += Time.DeltaTime;
        if (_passTime >= _moveTime) Idle();
        else Transform.LocalPosition += _dir3 * (_speed * Time.DeltaTime);
    }

    private void CreateUnits(MeshResourceSetPack? pack)
    {
        _groupList.Clear();
        foreach (var data in _battleTeamData.battleUnitDatas)
        {
            var made = ResourceFacade.instance.LoadTemplate(TemplateFolder + data.templateName, false);
            if (made == null)
            {
                Log.Error($"the team '{Name}' lacks a unit: there is no template '{TemplateFolder}{data.templateName}'", this);
                continue;
            }
            made.Transform.SetParent(Transform, false);
            BaseBattleUnit unit = Is3D(data.templateName) ? made.AddComponent<BattleUnit3D>() : made.AddComponent<BattleUnit>();
            var type = GetUnitType(data.templateName);
            unit.Init(data.templateName == "GuideBattle_Hero", type, _type, pack);
            unit.SetLocalPosition(data.position);
            if (!_groupList.TryGetValue(type, out var group)) _groupList.Add(type, group = new BattleGroup(type));
            group.Add(unit);
        }
        Idle();
    }

    private bool UnitTypeInAttack(BattleUnitType unitType) => _attackUnitTypes?.Contains(unitType) == true;

    private void AddAttackUnitType(BattleUnitType unitType)
    {
        if (!UnitTypeInAttack(unitType)) (_attackUnitTypes ??= []).Add(unitType);
    }

    /// <summary>Returns a random group, which may be dead.</summary>
    private BattleGroup? GetOneGroup() => _groupList.Count == 0 ? null : _groupList.GetAt(EngineRandom.Range(0, _groupList.Count)).Value;
}
