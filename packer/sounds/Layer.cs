using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace Cinderhold.Packer.Sounds;

/// <summary>
/// A layer of a sound, read from a content file. Exactly one of these members determines its kind:
/// <code>
/// "knock": "wood"      a struck body (see Voices); "ring": 2 lets it ring twice as long
/// "pluck": 0.5         a string, from gut (0) to wire (1)
/// "tone": "triangle"   sine, triangle, square or saw
/// "rush": 1.5          noise with a bandwidth in octaves, for wind, water and blasts
/// "crackle": 60        short cracks per second, for embers
/// </code>
/// The other members are optional: "pitch" (in Hz or a note like "A4"; a list of two for a glide), "length", "attack" and "hold" in
/// seconds, the start "at" in seconds, "gain" and "pan".
/// </summary>
public sealed class Layer
{
    private static readonly string[] _kinds = ["knock", "pluck", "tone", "rush", "crackle"],
        _others = ["pitch", "length", "attack", "hold", "at", "gain", "pan", "ring"];
    private static readonly string[] _shapes = ["sine", "triangle", "square", "saw"];

    private readonly string _kind, _name = "";
    private readonly float _amount, _from = 440, _to = 440, _length, _attack, _hold, _ring;

    public Layer(Node node)
    {
        if (node.Members.Find(member => !_kinds.Contains(member.Key) && !_others.Contains(member.Key)) is { Value: { } unknown, Key: var key })
            throw unknown.Fault($"a sound has no '{key}', but {string.Join(", ", _kinds.Concat(_others))}").Thrown();
        if (node.Members.Where(member => _kinds.Contains(member.Key)).ToList() is not [var (kind, value)])
            throw node.Fault($"expected exactly one of {string.Join(", ", _kinds)}").Thrown();
        _kind = kind;
        if (kind is "knock" or "tone")
        {
            _name = value.Text;
            var names = kind == "tone" ? _shapes : Voices.Bodies;
            if (!names.Contains(_name)) throw value.Fault($"expected one of {string.Join(", ", names)}, got {value}").Thrown();
        }
        else _amount = (float)value.Number;

        if (node["pitch"] is { } pitch)
        {
            _from = PitchOf(pitch.Kind == NodeKind.List ? pitch.Items[0] : pitch);
            _to = pitch.Kind == NodeKind.List ? PitchOf(pitch.Items[^1]) : _from;
        }
        _length = Number(node, "length", kind == "pluck" ? 1.5f : 0.3f);
        _attack = Number(node, "attack", 0.004f);
        _hold = Number(node, "hold", 0);
        _ring = Number(node, "ring", 1);
        if (MathF.Min(_from, _to) < 16 || MathF.Max(_from, _to) > 16000) throw node.Fault("expected a pitch of 16 to 16000 Hz").Thrown();
        if (_length is <= 0 or > 60 || _ring is <= 0 or > 20) throw node.Fault("expected a length of up to 60 seconds").Thrown();
        At = Number(node, "at", 0);
        Gain = Number(node, "gain", 1);
        Pan = Number(node, "pan", 0);
    }

    public float At { get; }
    public float Gain { get; }
    public float Pan { get; }

    /// <param name="pitch">Replaces the layer's own pitch, for music.</param>
    /// <param name="length">The minimum duration in seconds, for music.</param>
    public float[] Render(Random random, float? pitch = null, float length = 0)
    {
        float from = pitch ?? _from, to = pitch == null ? _to : pitch.Value * _to / _from, seconds = MathF.Max(_length, length);
        float hold = length > 0 ? MathF.Max(_hold, length - _attack) : _hold;
        if (length > 0 && _kind is "tone" or "rush") seconds = length + _length;
        return Level(_kind switch
        {
            "knock" => Voices.Knock(_name, from, _ring, random),
            "pluck" => Voices.Pluck(from, seconds, _amount, random),
            "tone" => Voices.Tone(_name, from, to, seconds, _attack, hold),
            "rush" => Voices.Rush(from, to, seconds, _amount, _attack, hold, random),
            _ => Voices.Crackle(_amount, from, seconds, _attack, hold, random),
        });
    }

    /// <summary>Normalizes the samples, so that the gains of all kinds of layers are comparable.</summary>
    private static float[] Level(float[] samples)
    {
        float peak = 1e-6f;
        foreach (float sample in samples) peak = MathF.Max(peak, MathF.Abs(sample));
        for (int i = 0; i < samples.Length; i++) samples[i] /= peak;
        return samples;
    }

    /// <summary>
    /// Returns a pitch in Hz. It can be written as a number or as a note: "A4" is 440 Hz; "Bb3" and "F#5" have accidentals.
    /// </summary>
    public static float PitchOf(Node node) => node.Kind == NodeKind.Number ? (float)node.Number
        : PitchOf(node.Text) ?? throw node.Fault($"expected a pitch like 440 or \"A4\", got {node}").Thrown();

    public static float? PitchOf(string note)
    {
        int octaveAt = note.IndexOfAny("0123456789".ToCharArray());
        int key = octaveAt < 1 ? -1 : "C D EF G A B".IndexOf(note[0]);
        if (key < 0 || !int.TryParse(note[octaveAt..], NumberStyles.None, CultureInfo.InvariantCulture, out int octave)) return null;
        foreach (char sign in note[1..octaveAt]) key += sign switch { '#' => 1, 'b' => -1, _ => 1000 };
        return key > 500 ? null : 440 * MathF.Pow(2, (key - 9) / 12f + octave - 4);
    }

    public static float Number(Node node, string key, float otherwise) => node[key] is { } value ? (float)value.Number : otherwise;
}
