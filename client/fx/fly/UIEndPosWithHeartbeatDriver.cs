using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>A driver whose target pulses at each arrival, with an effect and a sound.</summary>
public class UIEndPosWithHeartbeatDriver : BaseAnimationDriver
{
    private const float BeatScale = 1.2f, BeatTime = 0.1f;

    private readonly Transform? _transform;
    private readonly float _effectDuration;
    private PoolParticleLifeController? _heartbeatEffect;
    private string? _heartbeatAudio;

    /// <param name="effectDuration">The time in seconds that the effect plays after the last arrival.</param>
    /// <param name="heartbeatAudio">A sound that is played at the first pulse.</param>
    public UIEndPosWithHeartbeatDriver(Transform? targetTransform, PoolParticleLifeController? heartbeatEffect = null,
        float effectDuration = 0, string? heartbeatAudio = null,
        List<BaseAnimationDriver>? belongList = null) : base(belongList)
    {
        _transform = targetTransform;
        _heartbeatEffect = heartbeatEffect;
        _effectDuration = effectDuration;
        _heartbeatAudio = heartbeatAudio;
        if (_transform != null) _transform.LocalScale = Vector3.One;
    }

    /// <summary>Raised at the start of every pulse.</summary>
    public event Action<UIEndPosWithHeartbeatDriver>? onStartScale;

    /// <summary>Returns the effect to its pool at once.</summary>
    public void KillScaler()
    {
        if (_heartbeatEffect != null) _heartbeatEffect.Recycle();
        _heartbeatEffect = null;
    }

    public override void Stop()
    {
        base.Stop();
        if (_transform != null)
        {
            Tweens.Kill(_transform);
            _transform.LocalScale = Vector3.One;
        }
        KillScaler();
    }

    protected override void DoFirstStepComplete(SceneObject particle) => Beat();
    protected override void DoOtherStepComplete(SceneObject particle) => Beat();

    protected override void DoAllComplete(List<SceneObject> particles)
    {
        if (_heartbeatEffect != null) _heartbeatEffect.StartToRecycle(_effectDuration, () => _heartbeatEffect = null);
    }

    private void Beat()
    {
        if (_transform != null)
        {
            Tweens.Kill(_transform);
            _transform.LocalScale = Vector3.One;
            _transform.TweenScale(BeatScale, BeatTime).WithLoops(2, LoopKind.Yoyo).OnStart(BeginBeat);
        }
        if (_heartbeatEffect != null && _heartbeatEffect.particle is { } effect && effect != null && !effect.IsPlaying) effect.Play(true);
    }

    private void BeginBeat()
    {
        onStartScale?.Invoke(this);
        if (string.IsNullOrEmpty(_heartbeatAudio)) return;
        AudioFacade.PlayOnce(_heartbeatAudio);
        _heartbeatAudio = null;
    }
}
