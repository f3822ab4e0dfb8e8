using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A paused tween that the animation player starts. Tweens that its callbacks start do not count toward its duration.</summary>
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

    /// <summary>The delay in seconds from when the animation is added to the player to its start. Always 0.</summary>
    public float delayTime => _delayTime;

    /// <summary>The duration in seconds, including the tween's own delay and all its loops.</summary>
    public float animTime => _animTime;

    public static ZTweenAnim GetOneTweenAnim(Tween tween) => new(tween);

    public void Play() => _tween.Play();

    /// <summary>Kills the tween if it was never started, since a paused tween would otherwise never end.</summary>
    internal void Drop()
    {
        if (!_tween.IsPlaying) _tween.Kill();
    }
}
