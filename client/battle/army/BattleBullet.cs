/*
 * Moves one shot from its start to its target and then cleans up after it. InitBullet prepares
 * each flight, and OnFrame moves the bullet until CheckHit reports that the flight time is over.
 * The hit is decided by time alone, not by collision. From the next frame on, DelayDispose shows
 * the hit effect, waits for it and returns both objects to the pool.
 */
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ParticleEffect;

namespace Guide.Battle;

/// <summary>A pooled shot. At the end of its flight it shows its hit effect and returns to the pool.</summary>
public class BattleBullet : Component
{
    private const float LowGravity = 2.8f, HighGravity = 50, EffectSeconds = 1.5f;

    private Vector3 _targetPosition, _toDir, _lastPosition;
    /// <summary>
    /// _flyTime runs on after the hit and also times the effect; _passTime serves only the
    /// parabola.
    /// </summary>
    private float _bulletSpeed, _flyTime, _needFlyTime, verticalSpeed, _passTime;
    private BulletFlyType _flyType;
    private string _hitEffect = "";
    private SceneObject? _hitEffectGo;
    private bool _isHited, _isDispose, _initParabola, _isEffectShown;

    /// <summary>
    /// The component is reused, so every value left by the last flight must be reset here. The
    /// speed must not be zero, because the flight time is divided by it.
    /// </summary>
    public virtual void InitBullet(Vector3 startPosition, Vector3 targetPosition, BulletFlyType flyType, float bulletSpeed, string hitEffect)
    {
        _hitEffect = hitEffect;
        _flyType = flyType;
        _bulletSpeed = bulletSpeed;
        _targetPosition = targetPosition;
        Transform.Position = startPosition;
        EnableBullet(true);
        float distance = Vector3.Distance(startPosition, targetPosition);
        // When start and target coincide, this avoids a division by zero; the flight time is then
        // 0 and the bullet hits in its first frame.
        _toDir = distance > 0 ? (targetPosition - startPosition) / distance : Vector3.Zero;
        Transform.LookAt(targetPosition);
        _isHited = _isDispose = _initParabola = _isEffectShown = false;
        verticalSpeed = _passTime = _flyTime = 0;
        _needFlyTime = distance / bulletSpeed;
    }

    /// <summary>
    /// The bullet's own object stays active, so OnFrame keeps running while the hit effect is
    /// shown.
    /// </summary>
    public void EnableBullet(bool enbale)
    {
        Transform.LocalScale = enbale ? Vector3.One : Vector3.Zero;
        for (int i = 0; i < Transform.ChildCount; i++) Transform.GetChild(i).SceneObject.SetActive(enbale);
    }

    protected virtual void UpdateBullet()
    {
        if (_flyType == BulletFlyType.Linear) FlyLinear();
        else if (_flyType == BulletFlyType.Parabola) FlyParabola(LowGravity);
        else if (_flyType == BulletFlyType.HighParabola) FlyParabola(HighGravity);
    }

    /// <summary>
    /// Each call advances the clock, so it must run once per frame. The small tolerance keeps
    /// rounding from costing an extra frame.
    /// </summary>
    protected virtual bool CheckHit() => (_flyTime += Time.DeltaTime) > _needFlyTime - 0.0001f;

    protected virtual void OnHit()
    {
    }

    protected void OnFrame()
    {
        if (_isHited)
        {
            _flyTime += Time.DeltaTime;
            DelayDispose(EffectSeconds);
            return;
        }
        UpdateBullet();
        if (CheckHit()) _OnHit();
    }

    private void _OnHit()
    {
        _isHited = true;
        OnHit();
    }

    private void FlyLinear() => Transform.Position += _toDir * (_bulletSpeed * Time.DeltaTime);

    private void FlyParabola(float g)
    {
        if (!_initParabola)
        {
            _initParabola = true;
            _lastPosition = Transform.Position;
            // Half the flight time multiplied by g brings the bullet back to the straight line on
            // arrival. With distance 6, speed 3 and g 2.8, the flight takes 2 seconds, the climb
            // starts at 2.8 and peaks after 1 second.
            verticalSpeed = Vector3.Distance(_lastPosition, _targetPosition) / _bulletSpeed * 0.5f * g;
        }
        _passTime += Time.DeltaTime;
        var position = Transform.Position + (Vector3.UnitY * (verticalSpeed - _passTime * g) + _toDir * _bulletSpeed) * Time.DeltaTime;
        Transform.Position = position;
        if (position != _lastPosition) Transform.Forward = position - _lastPosition;
        _lastPosition = position;
    }

    private void DelayDispose(float delayTime)
    {
        if (_isDispose) return;
        if (!string.IsNullOrEmpty(_hitEffect))
        {
            if (!_isEffectShown) ShowHitEffect();
            // With a flight time of 2 seconds, the effect stays until the clock has passed 3.5.
            if (_flyTime <= _needFlyTime + delayTime) return;
        }
        _isDispose = true;
        if (_hitEffectGo != null) ParticleAllocator.Recyle(_hitEffectGo);
        _hitEffectGo = null;
        ParticleAllocator.Recyle(SceneObject);
    }

    private void ShowHitEffect()
    {
        // Set even if the pool gives no effect, so the request is not repeated every frame.
        _isEffectShown = true;
        _hitEffectGo = ParticleAllocator.Allocator(_hitEffect);
        if (_hitEffectGo != null) _hitEffectGo.Transform.Position = _targetPosition;
        EnableBullet(false);
    }
}
