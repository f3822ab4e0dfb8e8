using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace Cinderhold.Packer.Sounds;

/// <summary>
/// A piece of music that can be repeated without a gap:
/// <code>
/// { "beats": 84,
///   "parts": { "a": "A3 E4 A4:2 | C4+E4:4" },
///   "tracks": [{ "play": { "pluck": 0.4 }, "gain": 0.5, "pan": -0.2, "notes": "a a . . A3:4" }] }
/// </code>
/// "beats" is the number of beats per minute. A note lasts one beat, or the number of beats after ":". "+" combines notes to a chord,
/// "." is a pause, and "|" has no effect. The name of a part plays that part. "play" is a layer or a list of layers.
/// </summary>
public static class Music
{
    private const int DeepestParts = 8;

    public static Wave Play(Node node)
    {
        float beat = 60 / Layer.Number(node, "beats", 90);
        var parts = (node["parts"]?.Members ?? []).ToDictionary(part => part.Key, part => part.Value);
        var wave = new Wave();
        var random = new Random(1);
        float longest = 0;
        foreach (var track in node["tracks"]?.Items ?? throw node.Fault("music needs \"tracks\"").Thrown())
        {
            var play = track["play"] ?? throw track.Fault("a track needs something to \"play\"").Thrown();
            var layers = (play.Kind == NodeKind.List ? play.Items : [play]).Select(layer => new Layer(layer)).ToList();
            float gain = Layer.Number(track, "gain", 0.5f), pan = Layer.Number(track, "pan", 0), at = 0;
            foreach (var (pitches, beats) in Read(track["notes"] ?? throw track.Fault("a track needs \"notes\"").Thrown(), parts, 0))
            {
                foreach (float pitch in pitches)
                    foreach (var layer in layers)
                        // Small random differences in time and loudness sound as if the notes were played by hand.
                        wave.Add(layer.Render(random, pitch, beats * beat), at + layer.At + random.NextSingle() * 0.008f,
                            gain * layer.Gain * (0.88f + 0.12f * random.NextSingle()), pan + layer.Pan);
                at += beats * beat;
            }
            longest = MathF.Max(longest, at);
        }
        wave.AddRoom(Layer.Number(node, "room", 0.3f));
        wave.CloseLoop(longest);
        return wave;
    }

    private static IEnumerable<(float[] Pitches, float Beats)> Read(Node notes, Dictionary<string, Node> parts, int depth)
    {
        if (depth > DeepestParts) throw notes.Fault("this part plays itself").Thrown();
        foreach (var word in notes.Text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            if (word == "|") continue;
            if (parts.TryGetValue(word, out var part))
            {
                foreach (var note in Read(part, parts, depth + 1)) yield return note;
                continue;
            }
            var (pitches, length) = word.Split(':') is [var first, var second] ? (first, second) : (word, "1");
            if (!float.TryParse(length, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out float beats) || beats <= 0)
                throw notes.Fault($"'{word}' has no length").Thrown();
            yield return (pitches == "." ? [] : pitches.Split('+')
                .Select(pitch => Layer.PitchOf(pitch) ?? throw notes.Fault($"'{pitch}' is neither a note nor a part").Thrown()).ToArray(), beats);
        }
    }
}
