using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A tween that waits until the player of animations starts it. What its callbacks begin is no part of its length.</summary>
public sealed class ZTweenAnim : IEraseAnim
{
    private readonly Tween _tween;
    private readonly float _delayTime;
    private readonly float _animTime;

    public ZTweenAnim(Tween tween)
    {
        _tween = tween.Paused();
        _delayTime = 0;
        _animTime = tween.Delay + tween.FullDuration;
    }

    /// <summary>Seconds from when it is handed over to its start.</summary>
    public float delayTime => _delayTime;

    /// <summary>With the tween's own delay and all its loops.</summary>
    public float animTime => _animTime;

    public static ZTweenAnim GetOneTweenAnim(Tween tween) => new(tween);

    public void Play() => _tween.Play();

    /// <summary>It will never be played: a paused tween would wait for ever.</summary>
    internal void Drop()
    {
        if (!_tween.IsPlaying) _tween.Kill();
    }
}
