/*
 * Shows a unit as a sprite and picks its animation from a body state and one of eight directions.
 * Play stores both; Fire and OnDead reuse the stored direction, so the figure keeps facing the
 * same way.
 */
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace Guide.Battle;

/// <summary>A unit that is displayed by one animated sprite with eight directions.</summary>
public class BattleUnit : BaseBattleUnit
{
    private const int Up = 4;

    /// <summary>
    /// Set by Init, which must therefore run before SetLocalPosition.
    /// </summary>
    private SceneObject _body = null!;
    private Animator? _animator;
    private SpriteRenderer? _spriteRender;
    private MapArmyBodyState _currentBodyState;
    private int _stateIndex;

    public override void Init(bool unDead, BattleUnitType type, BattleSideType battleSideType, MeshResourceSetPack? pack)
    {
        base.Init(unDead, type, battleSideType, pack);
        _body = SceneObject;
        _animator = _body.GetComponent<Animator>();
        _spriteRender = _body.GetComponent<SpriteRenderer>();
    }

    public override void SetLocalPosition(Vector3 pos) => _body.Transform.LocalPosition = pos;

    /// <summary>
    /// Fire and OnDead do not store their states, so turning resumes the state last passed to Play.
    /// </summary>
    public override void Turn(Vector2 dir) => Play(_currentBodyState, dir);

    public override void Play(MapArmyBodyState bodyState, Vector2 dir)
    {
        _currentBodyState = bodyState;
        Flip(dir);
        PlayAnimation(bodyState, _stateIndex);
    }

    public override void Fire(Vector3 targetPosition)
    {
        base.Fire(targetPosition);
        PlayAnimation(MapArmyBodyState.Attack, _stateIndex);
    }

    public override void OnDead()
    {
        base.OnDead();
        PlayAnimation(MapArmyBodyState.Die, _stateIndex);
    }

    /// <summary>Mirrors the sprite for directions to the left, which have no pictures of their own.</summary>
    public void Flip(Vector2 dir)
    {
        _stateIndex = MapUtils.GetStateIndex(dir);
        // Indices 5 to 7 are mirrored; 0 to 4 are shown as drawn.
        if (_spriteRender != null) _spriteRender.FlipX = _stateIndex > Up;
    }

    public void PlayAnimation(MapArmyBodyState bodyState, int stateIndex)
    {
        // The table is indexed first by state, then by direction. Invalid leaves the current
        // animation running.
        if (_animator != null && bodyState != MapArmyBodyState.Invalid)
            _animator.Play(AnimationConfig.ANIMATION_2D_STATE_MAP[(int)bodyState][stateIndex]);
    }
}
