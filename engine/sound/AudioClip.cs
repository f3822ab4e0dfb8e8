/*
 * Holds a decoded sound and reads it from WAV bytes. FromWav walks the file's chunks, remembers
 * the format from "fmt ", and at the first "data" chunk has ToSamples convert the 16-bit values to
 * floats. The format must therefore come before the sound. Malformed input raises
 * InvalidDataException rather than giving a clip with HasFailed set.
 */
using System;
using System.Buffers.Binary;
using System.IO;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;

namespace Cinderhold.Engine;

/// <summary>A sound, decoded in memory.</summary>
public sealed class AudioClip : EngineObject
{
    /// <param name="samples">The samples, from -1 to 1, with the channels interleaved.</param>
    public AudioClip(string name, float[] samples, int channels, int rate)
    {
        if (channels is < 1 or > 2 || rate < 1) throw new ArgumentException($"{name}: expected 1 or 2 channels and a rate above 0, got {channels} and {rate}");
        Name = name;
        // The array is kept without a copy, so later changes by the caller change the sound.
        Samples = samples;
        Channels = channels;
        Rate = rate;
    }

    public float[] Samples { get; private set; }
    public int Channels { get; }
    public int Rate { get; }

    /// <summary>Whether the file could not be read. The clip is then silent.</summary>
    public bool HasFailed { get; internal init; }

    /// <summary>The length in seconds.</summary>
    public float Length => (float)Frames / Rate;
    /// <summary>
    /// A frame is one sample per channel: 88200 samples in 2 channels are 44100 frames, one second
    /// at a rate of 44100. After destruction it is 0.
    /// </summary>
    internal int Frames => Samples.Length / Channels;

    private protected override void OnDestroying() => Samples = [];

    /// <summary>Reads a WAV file with 16-bit samples.</summary>
    public static AudioClip FromWav(string name, ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file[..4].SequenceEqual("RIFF"u8) || !file[8..12].SequenceEqual("WAVE"u8))
            throw new InvalidDataException($"{name}, byte 0: expected a WAV file");
        int channels = 0, rate = 0, bits = 0;
        for (int at = 12; at + 8 <= file.Length;)
        {
            string kind = Encoding.ASCII.GetString(file.Slice(at, 4));
            uint length = BinaryPrimitives.ReadUInt32LittleEndian(file[(at + 4)..]);
            at += 8;
            // The comparison is made in 64 bits, so a length above int.MaxValue is rejected before
            // the cast below.
            if (length > file.Length - at)
                throw new InvalidDataException($"{name}, byte {at - 4}: expected at most {file.Length - at} bytes of '{kind}', got {length}");
            var part = file.Slice(at, (int)length);
            if (kind == "fmt " && length >= 16)
            {
                channels = BinaryPrimitives.ReadUInt16LittleEndian(part[2..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(part[4..]);
                bits = BinaryPrimitives.ReadUInt16LittleEndian(part[14..]);
            }
            else if (kind == "data")
            {
                if (bits != 16 || channels is < 1 or > 2 || rate < 1)
                    throw new InvalidDataException(
                        $"{name}, byte {at}: expected 16-bit sound in 1 or 2 channels, got {bits} bits in {channels} at {rate} a second");
                // The divisions drop an incomplete last frame: 11 bytes in 2 channels hold 5 whole
                // samples, thus 2 frames, so 4 samples are read.
                return new AudioClip(name, ToSamples(part, part.Length / 2 / channels * channels), channels, rate);
            }
            // Chunks start at even offsets, so an odd length is followed by a padding byte that it
            // does not count.
            at += (int)length + (int)(length & 1);
        }
        throw new InvalidDataException($"{name}: the WAV file has no sound in it");
    }

    // Music has millions of samples, and the method runs before the runtime would optimize it by itself.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static float[] ToSamples(ReadOnlySpan<byte> sound, int count)
    {
        var from = MemoryMarshal.Cast<byte, short>(sound);
        var samples = GC.AllocateUninitializedArray<float>(count);
        // Maps -32768 to -1 and 32767 to just under 1. The loop must fill every element, as the
        // array starts uninitialized.
        for (int i = 0; i < samples.Length; i++) samples[i] = from[i] * (1 / 32768f);
        return samples;
    }
}
