using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Packer.Sounds;

/// <summary>
/// Generates the samples of single notes for different sources: struck bodies such as wood or iron, strings, tones, wind and fire.
/// </summary>
public static class Voices
{
    private const float Turn = 2 * MathF.PI, Rate = Wave.Rate;

    /// <summary>The partials of struck bodies: pitch and loudness relative to the main tone, and the duration in seconds.</summary>
    private static readonly Dictionary<string, (float Pitch, float Gain, float Seconds)[]> _bodies = new()
    {
        ["wood"] = [(1, 1, 0.16f), (2.57f, 0.5f, 0.09f), (4.95f, 0.25f, 0.05f)],
        ["stone"] = [(1, 1, 0.09f), (1.8f, 0.7f, 0.07f), (3.1f, 0.4f, 0.05f)],
        ["clay"] = [(1, 1, 0.28f), (2.1f, 0.6f, 0.18f), (3.7f, 0.35f, 0.1f)],
        ["iron"] = [(1, 1, 0.7f), (2.76f, 0.6f, 0.55f), (5.4f, 0.4f, 0.35f), (8.93f, 0.25f, 0.2f)],
        ["glass"] = [(1, 1, 0.9f), (2.32f, 0.5f, 0.6f), (4.25f, 0.35f, 0.35f), (6.63f, 0.2f, 0.2f)],
        ["bell"] = [(0.5f, 0.35f, 3.6f), (1, 1, 2.8f), (1.19f, 0.4f, 2), (1.5f, 0.2f, 1.6f), (2, 0.55f, 1.5f), (2.74f, 0.2f, 0.8f), (4.1f, 0.1f, 0.4f)],
        ["chime"] = [(1, 1, 1.1f), (2.76f, 0.3f, 0.5f), (5.4f, 0.12f, 0.25f)],
        ["drum"] = [(1, 1, 0.5f), (1.59f, 0.35f, 0.25f), (2.14f, 0.2f, 0.16f)],
    };

    public static IEnumerable<string> Bodies => _bodies.Keys;

    /// <param name="ring">Scales the duration: above 1 the body rings longer, below 1 shorter.</param>
    public static float[] Knock(string body, float pitch, float ring, Random random)
    {
        var parts = _bodies[body];
        float longest = 0;
        foreach (var part in parts) longest = MathF.Max(longest, part.Seconds * ring);
        var samples = new float[(int)(longest * Rate)];
        foreach (var (ratio, gain, seconds) in parts)
        {
            // The pitch of a drum is higher at first, since the stroke stretches its skin.
            double phase = 0;
            float fade = Fade(seconds * ring), level = gain;
            for (int i = 0; i < samples.Length; i++, level *= fade)
            {
                samples[i] += level * (float)Math.Sin(phase);
                phase += Turn * pitch * ratio / Rate * (body == "drum" ? 1 + 0.8f * MathF.Exp(-i / (0.02f * Rate)) : 1);
            }
        }
        // The noise of the stroke itself.
        float hit = body is "bell" or "chime" or "glass" ? 0.1f : 0.35f, last = 0;
        for (int i = 0; i < Math.Min(samples.Length, (int)(0.012f * Rate)); i++)
        {
            last += (Noise(random) - last) * MathF.Min(1, pitch * 8 / Rate * 4);
            samples[i] += last * hit * MathF.Exp(-i / (0.003f * Rate));
        }
        return samples;
    }

    /// <summary>Generates a plucked string.</summary>
    /// <param name="bright">From 0 (gut) to 1 (wire).</param>
    public static float[] Pluck(float pitch, float seconds, float bright, Random random)
    {
        var samples = new float[(int)(seconds * Rate)];
        // The strength of the low-pass filter in the feedback loop. The filter also delays the signal by this fraction of a sample.
        float damp = 0.5f - 0.38f * bright, period = Rate / pitch - damp;
        int length = (int)period;
        float between = period - length;
        var line = new float[length + 1];
        float soft = 0;
        for (int i = 0; i < line.Length; i++) line[i] = soft += (Noise(random) - soft) * (0.25f + 0.7f * bright);
        // The average is removed, since an offset would shift the whole signal.
        float middle = line.Average();
        for (int i = 0; i < line.Length; i++) line[i] -= middle;
        float stay = MathF.Pow(0.001f, 1 / (pitch * seconds)), last = 0;
        for (int i = 0, at = 0; i < samples.Length; i++)
        {
            int next = (at + 1) % line.Length;
            float heard = line[at] * between + line[next] * (1 - between);
            samples[i] = heard;
            line[at] = stay * (heard * (1 - damp) + last * damp);
            last = heard;
            at = next;
        }
        EndSoftly(samples, 0.02f);
        return samples;
    }

    /// <summary>
    /// Generates a steady tone, whose pitch may glide. High harmonics are weakened, so "square" sounds like a pipe and "saw" like a
    /// bowed string.
    /// </summary>
    public static float[] Tone(string shape, float from, float to, float seconds, float attack, float hold)
    {
        var samples = new float[(int)(seconds * Rate)];
        double phase = 0;
        for (int i = 0; i < samples.Length; i++)
        {
            float t = (float)i / samples.Length, pitch = from * MathF.Pow(to / from, t);
            phase += pitch / Rate;
            float sum = 0;
            int most = Math.Min(shape == "sine" ? 1 : 9, (int)(Rate / 2.2f / pitch));
            for (int part = 1; part <= most; part++)
            {
                if (shape is "square" or "triangle" && part % 2 == 0) continue;
                float gain = shape switch { "triangle" => (part / 2 % 2 == 0 ? 1f : -1f) / (part * part), _ => 1f / part };
                // Higher harmonics are weaker, as with real instruments.
                sum += gain * MathF.Exp(-part * 0.12f) * (float)Math.Sin(2 * Math.PI * phase * part);
            }
            samples[i] = sum * Envelope(i, samples.Length, attack, hold);
        }
        return samples;
    }

    /// <summary>Generates noise around a pitch that may glide, for wind, water, breath and blasts.</summary>
    /// <param name="width">The bandwidth in octaves.</param>
    public static float[] Rush(float from, float to, float seconds, float width, float attack, float hold, Random random)
    {
        var samples = new float[(int)(seconds * Rate)];
        float low = 0, band = 0, damp = MathF.Min(1.8f, width * 0.7f);
        for (int i = 0; i < samples.Length; i++)
        {
            float pitch = from * MathF.Pow(to / from, (float)i / samples.Length), step = 2 * MathF.Sin(MathF.PI * MathF.Min(pitch, Rate / 7) / Rate);
            low += step * band;
            band += step * (Noise(random) - low - damp * band);
            samples[i] = band * Envelope(i, samples.Length, attack, hold);
        }
        return samples;
    }

    /// <summary>Generates short cracks at random intervals, for embers.</summary>
    /// <param name="perSecond">The average number of cracks per second.</param>
    public static float[] Crackle(float perSecond, float pitch, float seconds, float attack, float hold, Random random)
    {
        var samples = new float[(int)((seconds + 0.02f) * Rate)];
        int end = (int)(seconds * Rate);
        for (float at = 0; at < end; at -= MathF.Log(1 - random.NextSingle()) * Rate / perSecond)
        {
            float gain = MathF.Pow(random.NextSingle(), 2) * Envelope((int)at, end, attack, hold),
                own = pitch * (0.5f + 1.5f * random.NextSingle()), length = (0.001f + 0.004f * random.NextSingle()) * Rate;
            for (int i = 0; i < length * 4 && (int)at + i < samples.Length; i++)
                samples[(int)at + i] += gain * MathF.Exp(-i / length) * (MathF.Sin(Turn * own * i / Rate) * 0.7f + Noise(random) * 0.5f);
        }
        return samples;
    }

    private static float Envelope(int at, int length, float attack, float hold)
    {
        float seconds = at / Rate, all = length / Rate;
        if (seconds < attack) return seconds / attack;
        float fading = (seconds - attack - hold) / MathF.Max(0.001f, all - attack - hold);
        return fading <= 0 ? 1 : (1 - fading) * MathF.Exp(-3 * fading);
    }

    /// <summary>Returns the factor per sample that reduces a sound to a thousandth within the given time.</summary>
    private static float Fade(float seconds) => MathF.Pow(0.001f, 1 / (seconds * Rate));

    private static float Noise(Random random) => random.NextSingle() * 2 - 1;

    private static void EndSoftly(float[] samples, float seconds)
    {
        int length = Math.Min(samples.Length, (int)(seconds * Rate));
        for (int i = 0; i < length; i++) samples[^(i + 1)] *= (float)i / length;
    }
}
