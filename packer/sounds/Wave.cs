/*
 * Mixes rendered samples into a left and a right buffer and turns the mix into a WAV file. Callers
 * first add all samples, then the room, then end the sound with either CloseLoop or EndWithSound,
 * and finally call ToWav. The room must come before either ending, since its echoes are the tail
 * that gets folded back or trimmed. Both buffers may be longer than Length, which marks how much
 * of them counts.
 */
using System;
using System.Buffers.Binary;

namespace Cinderhold.Packer.Sounds;

/// <summary>A stereo sound under construction. It grows when samples are added behind its end.</summary>
public sealed class Wave
{
    public const int Rate = 44100;

    private float[] _left = [], _right = [];

    public int Length { get; private set; }

    /// <param name="pan">From -1 (left) to 1 (right).</param>
    public void Add(ReadOnlySpan<float> samples, float at, float gain, float pan = 0)
    {
        int start = (int)(at * Rate);
        Grow(start + samples.Length);
        // Pan only weakens the opposite side: 0 leaves both at full gain, 0.5 gives left 0.5 and
        // right 1.
        float left = gain * MathF.Min(1, 1 - pan), right = gain * MathF.Min(1, 1 + pan);
        for (int i = 0; i < samples.Length; i++)
        {
            _left[start + i] += samples[i] * left;
            _right[start + i] += samples[i] * right;
        }
    }

    /// <summary>Adds everything after the given time to the beginning, so that the sound can be repeated without a gap.</summary>
    public void CloseLoop(float seconds)
    {
        int length = (int)(seconds * Rate);
        // Keeps a pause at the end of the piece, which would otherwise shorten the loop.
        Grow(length);
        // The remainder lets a tail longer than the loop wrap repeatedly: with a length of 100,
        // sample 250 lands on 50.
        for (int i = length; i < Length; i++)
        {
            _left[i % length] += _left[i];
            _right[i % length] += _right[i];
        }
        Length = length;
    }

    /// <summary>Adds reverberation, which makes the sound longer.</summary>
    public void AddRoom(float amount)
    {
        if (amount <= 0) return;
        // In one second, the slowest echo (1580 samples) goes round about 28 times at 0.8, which
        // leaves roughly 0.002 of it.
        Grow(Length + Rate);
        Answer(_left, amount, 0);
        // The shift gives the right side other delays than the left, so the echoes differ between
        // the ears.
        Answer(_right, amount, 23);
    }

    /// <summary>Removes the silence at the end.</summary>
    public void EndWithSound()
    {
        while (Length > 1 && MathF.Abs(_left[Length - 1]) + MathF.Abs(_right[Length - 1]) < 0.0005f) Length--;
    }

    /// <summary>Normalizes the sound to the given peak and returns it as a WAV file with 16-bit samples.</summary>
    public byte[] ToWav(float loudest, bool stereo)
    {
        // The floor avoids a division by zero if the sound is silent.
        float peak = 1e-6f;
        for (int i = 0; i < Length; i++) peak = MathF.Max(peak, MathF.Max(MathF.Abs(_left[i]), MathF.Abs(_right[i])));
        float gain = loudest / peak * short.MaxValue;

        int channels = stereo ? 2 : 1, size = Length * channels * 2;
        var file = new byte[44 + size];
        "RIFF"u8.CopyTo(file);
        // The size field excludes the first 8 of the 44 header bytes.
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(4), 36 + size);
        "WAVEfmt "u8.CopyTo(file.AsSpan(8));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), 16);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(20), 1);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(22), (short)channels);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(24), Rate);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(28), Rate * channels * 2);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(32), (short)(channels * 2));
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(34), 16);
        "data"u8.CopyTo(file.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), size);
        for (int i = 0, at = 44; i < Length; i++)
        {
            if (stereo)
            {
                Write(_left[i]);
                Write(_right[i]);
            }
            else Write((_left[i] + _right[i]) / 2);

            void Write(float sample)
            {
                BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(at), (short)MathF.Round(sample * gain));
                at += 2;
            }
        }
        return file;
    }

    /// <summary>
    /// Four parallel echoes with feedback are averaged, then two echoes in series make them denser.
    /// </summary>
    private void Answer(float[] samples, float amount, int shift)
    {
        var dry = samples.AsSpan(0, Length).ToArray();
        var wet = new float[Length];
        foreach (int delay in (ReadOnlySpan<int>)[1557, 1617, 1491, 1422])
        {
            var echo = new float[delay + shift];
            float soft = 0;
            for (int i = 0, at = 0; i < dry.Length; i++, at = (at + 1) % echo.Length)
            {
                float heard = echo[at];
                // Smoothing inside the loop makes high pitches fade faster with each round.
                soft = heard * 0.75f + soft * 0.25f;
                echo[at] = dry[i] + soft * 0.8f;
                wet[i] += heard * 0.25f;
            }
        }
        foreach (int delay in (ReadOnlySpan<int>)[225, 556])
        {
            var echo = new float[delay + shift];
            for (int i = 0, at = 0; i < wet.Length; i++, at = (at + 1) % echo.Length)
            {
                float heard = echo[at], now = wet[i];
                echo[at] = now + heard * 0.5f;
                // Turns a single 1 into -1, then 1, 0.5, 0.25 and so on, one delay apart.
                wet[i] = heard - now;
            }
        }
        for (int i = 0; i < wet.Length; i++) samples[i] = dry[i] + wet[i] * amount;
    }

    private void Grow(int length)
    {
        if (length > _left.Length)
        {
            // Doubling keeps repeated small additions from copying the buffers each time; new
            // space is zero, so samples can be summed into it.
            Array.Resize(ref _left, Math.Max(length, _left.Length * 2));
            Array.Resize(ref _right, _left.Length);
        }
        Length = Math.Max(Length, length);
    }
}
