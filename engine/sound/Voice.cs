using System;

namespace Cinderhold.Engine;

/// <summary>
/// A clip that is being played. The mixer advances it, possibly on the sound device's thread. Changes of its loudness take a few
/// milliseconds, because a wave that breaks off is heard as a click.
/// </summary>
internal sealed class Voice(AudioClip clip, bool loop, float delay)
{
    private const float SecondsOfChange = 0.005f, SecondsOfDoubles = 0.03f;

    private readonly float[] _samples = clip.Samples; // a reference of its own, since the clip may be destroyed while it plays
    private readonly int _channels = clip.Channels, _rate = clip.Rate, _frames = clip.Frames;
    private double _frame = -delay * clip.Rate;
    private float _loudness;
    private bool _isBegun;

    public volatile float Gain = 1;
    public volatile bool IsPaused, Loop = loop, IsOver = clip.Frames == 0;

    /// <summary>True when the voice is over and has faded out.</summary>
    public bool IsSilent => IsOver && _loudness == 0;

    /// <summary>True when the voice is not heard, but ends in time like any other.</summary>
    public bool IsDouble;

    public void Stop() => IsOver = true;

    /// <summary>
    /// Returns whether another voice is heard that plays the same clip once, is not quieter, and began at almost the same time.
    /// </summary>
    public bool Doubles(Voice other) => !Loop && !other.Loop && !other.IsDouble && !other.IsOver && !other.IsPaused
        && other.Gain >= Gain && other._samples == _samples && Math.Abs(other._frame - _frame) < SecondsOfDoubles * _rate;

    /// <summary>Adds the voice to a stereo buffer with the given sample rate.</summary>
    public void MixInto(Span<float> stereo, int rate)
    {
        bool rests = IsOver || IsPaused;
        float wanted = rests || IsDouble ? 0 : Gain, change = 1 / (SecondsOfChange * rate);
        double step = (double)_rate / rate;
        for (int i = 0; i + 1 < stereo.Length; i += 2, _frame += step)
        {
            if (rests && _loudness == 0) return;
            if (_frame < 0) continue;
            if (_frame >= _frames)
            {
                if (!Loop)
                {
                    (IsOver, _loudness) = (true, 0);
                    return;
                }
                _frame %= _frames;
            }
            _loudness = _isBegun ? _loudness + Math.Clamp(wanted - _loudness, -change, change) : wanted;
            _isBegun = true;
            int at = (int)_frame, next = at + 1 < _frames ? at + 1 : Loop ? 0 : at;
            float part = (float)(_frame - at);
            float left = _samples[at * _channels], right = _samples[at * _channels + _channels - 1];
            stereo[i] += _loudness * (left + (_samples[next * _channels] - left) * part);
            stereo[i + 1] += _loudness * (right + (_samples[next * _channels + _channels - 1] - right) * part);
        }
    }
}
