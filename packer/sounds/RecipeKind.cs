using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer.Sounds;

/// <summary>
/// A sound made of layers (see <see cref="Layer"/>): <c>{ "layers": [{ "knock": "wood", "pitch": 300 }], "room": 0.2, "volume": 0.7 }</c>,
/// or a piece of music (see <see cref="Music"/>).
/// </summary>
public sealed class RecipeKind : IAssetKind
{
    public IReadOnlyList<string> Endings => [".sound.json", ".music.json"];
    public string PackedEnding => ".asset";
    public string Recipe => "1";

    public string? Offer(Source source, Type type, string name, Content content) => name == "" && type.IsAssignableFrom(typeof(AudioClip)) ? "" : null;

    public IEnumerable<string> Inputs(Source source, Content content) => [source.File];

    public void Pack(Source source, Content content, PackedFileBuilder to, List<Fault> faults)
    {
        var node = content.Read(source);
        bool isMusic = source.File.EndsWith(".music.json", StringComparison.OrdinalIgnoreCase);
        var wave = isMusic ? Music.Play(node) : Render(node);
        to.Add(nameof(AudioClip), Path.GetFileName(source.Path)).WriteBytes(wave.ToWav(Layer.Number(node, "volume", 0.7f), stereo: isMusic));
    }

    private static Wave Render(Node node)
    {
        if (node.Members.Find(member => member.Key is not ("layers" or "room" or "volume")) is { Value: { } unknown, Key: var key })
            throw unknown.Fault($"a sound has no '{key}', but layers, room and volume").Thrown();
        var wave = new Wave();
        // The fixed seed makes sure that a sound changes only if its file does.
        var random = new Random(1);
        foreach (var layer in (node["layers"]?.Items ?? []).Select(item => new Layer(item))) wave.Add(layer.Render(random), layer.At, layer.Gain, layer.Pan);
        if (wave.Length == 0) throw node.Fault("a sound needs \"layers\"").Thrown();
        wave.AddRoom(Layer.Number(node, "room", 0.1f));
        wave.EndWithSound();
        return wave;
    }
}
