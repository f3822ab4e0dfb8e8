using System;

namespace Cinderhold.Engine;

/// <summary>One clip being played. The mixer moves it on, perhaps on the sound device's own thread.</summary>
internal sealed class Voice(AudioClip clip, bool loop, float delay)
{
    private readonly float[] _samples = clip.Samples; // held here: the clip may be destroyed while it is heard
    private readonly int _channels = clip.Channels, _rate = clip.Rate, _frames = clip.Frames;
    private double _frame = -delay * clip.Rate;

    public volatile float Gain = 1;
    public volatile bool IsPaused, Loop = loop, IsOver = clip.Frames == 0;

    public void Stop() => IsOver = true;

    /// <summary>Adds itself to stereo sound of the given rate.</summary>
    public void MixInto(Span<float> stereo, int rate)
    {
        if (IsPaused || IsOver) return;
        double step = (double)_rate / rate;
        float gain = Gain;
        for (int i = 0; i + 1 < stereo.Length; i += 2, _frame += step)
        {
            if (_frame < 0) continue;
            if (_frame >= _frames)
            {
                if (!Loop)
                {
                    IsOver = true;
                    return;
                }
                _frame %= _frames;
            }
            int at = (int)_frame, next = at + 1 < _frames ? at + 1 : Loop ? 0 : at;
            float part = (float)(_frame - at);
            float left = _samples[at * _channels], right = _samples[at * _channels + _channels - 1];
            stereo[i] += gain * (left + (_samples[next * _channels] - left) * part);
            stereo[i + 1] += gain * (right + (_samples[next * _channels + _channels - 1] - right) * part);
        }
    }
}
