using System;

namespace Cinderhold.Engine;

/// <summary>The playing state of a clip in one player: speed, weight and time.</summary>
public sealed class ClipState
{
    private readonly SceneObject _target;
    private float _fadeTo, _fadeSpeed;
    private int _playedIn;
    private bool _begun;

    internal ClipState(string name, AnimationClip clip, SceneObject target)
    {
        Name = name;
        Clip = clip;
        _target = target;
        Wrap = clip.Wrap;
    }

    public string Name { get; }
    public AnimationClip Clip { get; }
    public float Length => Clip.Length;
    public float Speed { get; set; } = 1;
    public ClipWrap Wrap { get; set; }

    /// <summary>The clip's share, from 0 to 1, when several clips play at once.</summary>
    public float Weight { get; set; }

    /// <summary>Whether the clip plays.</summary>
    public bool Enabled { get; set; }

    /// <summary>The seconds since the clip's start. Later passes of a loop count on.</summary>
    public float Time { get => (float)Seconds; set => Seconds = value; }

    internal double Seconds { get; private set; }
    internal bool IsFadingOut => _fadeSpeed < 0;

    internal void Start(float weight = 1)
    {
        Enabled = true;
        Weight = weight;
        _fadeSpeed = 0;
        Seconds = 0;
        _playedIn = Engine.Time.FrameCount;
        _begun = false;
    }

    internal void Stop()
    {
        Enabled = false;
        Weight = 0;
        _fadeSpeed = 0;
        Seconds = 0;
    }

    internal void Fade(float to, float seconds)
    {
        if (seconds <= 0) Weight = to;
        (_fadeTo, _fadeSpeed) = (to, seconds <= 0 ? 0 : (to - Weight) / seconds);
    }

    /// <summary>Advances the clip. False when the clip has ended or has faded out.</summary>
    internal bool Advance(float seconds)
    {
        if (_playedIn == Engine.Time.FrameCount) seconds = 0;
        if (_fadeSpeed != 0)
        {
            Weight += _fadeSpeed * seconds;
            if (_fadeSpeed > 0 ? Weight >= _fadeTo : Weight <= _fadeTo)
            {
                (Weight, _fadeSpeed) = (_fadeTo, 0);
                if (Weight <= 0) return false;
            }
        }
        double from = Seconds;
        Seconds += seconds * Speed;
        if (Wrap is ClipWrap.Once or ClipWrap.Stay) Seconds = Math.Clamp(Seconds, 0, Length);
        bool isFirst = !_begun;
        _begun = true;
        Clip.Tell(_target, from, Seconds, Wrap, isFirst);
        return Wrap != ClipWrap.Once || !Enabled || (Speed >= 0 ? Seconds < Length - 1e-5 : Seconds > 0);
    }
}
