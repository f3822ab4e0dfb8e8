using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace Guide.Battle;

/// <summary>The units of one type in a team. They fire in volleys and die one by one, beginning with the last one.</summary>
public class BattleGroup
{
    private const float _deadInternalTime = 0.2f;

    // The time in seconds between two volleys, and between two shots of a volley.
    private readonly float _cd, _attackInternalTime;
    private readonly List<BaseBattleUnit> _unitList = [];
    private float _now;

    public BattleGroup(BattleUnitType type)
    {
        Type = type;
        (_cd, _attackInternalTime) = type switch
        {
            BattleUnitType.Soldier => (1.5f, 0.1f),
            BattleUnitType.Tank => (2f, 0.2f),
            BattleUnitType.Missile => (3f, 0.05f),
            BattleUnitType.Helicopter => (2.2f, 0.5f),
            _ => (5f, 0.2f),
        };
        // The group can fire its first volley immediately.
        _now = _cd + 1;
    }

    public BattleUnitType Type { get; set; }
    public BaseBattleUnit? Hero { get; set; }
    public Vector3 HeroPos { get; set; }
    public bool IsDead => _unitList.Count == 0;

    /// <summary>
    /// Whether the group can fire a volley. Reading this property also advances the timer, so it must be read once per frame.
    /// </summary>
    public bool CanAttack
    {
        get
        {
            _now += Time.DeltaTime;
            if (_now <= _cd) return false;
            _now = 0;
            return true;
        }
    }

    /// <summary>
    /// Whether the group contains the hero. Reading this property also sets <see cref="Hero"/> and <see cref="HeroPos"/>.
    /// </summary>
    public bool HasHero
    {
        get
        {
            if (_unitList.FindLast(unit => unit != null && unit.IsUndead) is not { } hero) return false;
            (Hero, HeroPos) = (hero, hero.Transform.Position);
            return true;
        }
    }

    public void Add(BaseBattleUnit unit) => _unitList.Add(unit);

    public void Play(MapArmyBodyState state, Vector3 dir)
    {
        foreach (var unit in _unitList) unit.Play(state, dir.XY());
    }

    public void EnableSelect(bool enable)
    {
        foreach (var unit in _unitList) unit.EnableSelect(enable);
    }

    /// <summary>Fires a volley: each unit fires once, as long as the target group has units.</summary>
    public IEnumerator GotoAttack(BattleGroup? battleGroup)
    {
        FireSound();
        for (int i = _unitList.Count - 1; i >= 0; i--)
        {
            if (i >= _unitList.Count || battleGroup is not { IsDead: false }) continue;
            _unitList[i].Fire(battleGroup.GetOneTarget());
            yield return new WaitSeconds(_attackInternalTime);
        }
    }

    public IEnumerator GotoDead()
    {
        for (int i = _unitList.Count - 1; i >= 0 && i < _unitList.Count; i--)
        {
            _unitList[i].OnDead();
            _unitList.RemoveAt(i);
            yield return new WaitSeconds(_deadInternalTime);
        }
    }

    /// <summary>Returns the position of a random unit. The group must not be dead.</summary>
    public Vector3 GetOneTarget()
    {
        var unit = _unitList[EngineRandom.Range(0, _unitList.Count)];
        return unit == null ? Vector3.Zero : unit.Transform.Position;
    }

    public void FireSound()
    {
        string sound = Type switch
        {
            BattleUnitType.Tank => CommonAudioConst.TANK_FIRE,
            BattleUnitType.Helicopter => CommonAudioConst.AIRFORCE_FIRE,
            _ => CommonAudioConst.MISSLE_FIRE,
        };
        if (!AudioFacade.IsPlaying(sound)) AudioFacade.PlayOnce(sound);
    }

    public void Dispose()
    {
        foreach (var unit in _unitList)
            if (unit != null) unit.Dispose();
        _unitList.Clear();
    }
}
