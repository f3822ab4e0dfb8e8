using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Packer.Maps;
using Cinderhold.Packer.Sounds;

namespace Cinderhold.Packer;

/// <summary>
/// All content files that become assets. resources/ contains built-in assets that are found by path, bundles/ those that the game
/// loads from bundles by name, art/ the drawings.
/// </summary>
public sealed class Content
{
    private static readonly IAssetKind[] _kinds =
    [
        new TemplateKind(), new DataKind(), new ClipKind(), new SkeletonKind(), new MaterialKind(), new AtlasKind(),
        new DrawingKind(), new DrawingNameKind(), new MeshKind(), new TargetKind(),
        new FontKind(), new MachineFontKind(), new SoundKind(), new RecipeKind(), new ShaderKind(), new MapKind(), new BlockedGridsKind(), new TextKind(),
    ];

    private readonly ILookup<string, Source> _byPath;
    private readonly HashSet<string> _packed;
    private readonly ConcurrentDictionary<string, Lazy<Node>> _nodes = new();
    private readonly ConcurrentDictionary<string, HashSet<string>> _sprites = new();

    public Content(string folder, Classes classes)
    {
        Folder = folder;
        Classes = classes;
        Names = new Names(this);
        Sources = new[] { "resources", "bundles", "art" }.SelectMany(Find).ToList();
        _packed = Sources.Select(source => source.Packed).ToHashSet();
        _byPath = Sources.ToLookup(source => source.Path, StringComparer.OrdinalIgnoreCase);
    }

    public string Folder { get; }
    public Classes Classes { get; }
    public Names Names { get; }
    public IReadOnlyList<Source> Sources { get; }

    public byte[] Bytes(string file) => File.ReadAllBytes(Path.Combine(Folder, file));
    public Node Read(Source source) => Read(source.File);
    private Node Read(string file) => _nodes.GetOrAdd(file, _ => new(() => NodeReader.Read(file, Bytes(file)))).Value;

    public HashSet<string> SpritesOf(Source atlas) =>
        _sprites.GetOrAdd(atlas.File, _ => AtlasKind.NamesIn(atlas, this).ToHashSet(StringComparer.OrdinalIgnoreCase));

    public bool Makes(string packedFile) => _packed.Contains(packedFile);

    public Node? TryRead(Source source) => TryRead(source.File);

    /// <summary>Reads a file; null if it is missing or has a fault, which is reported when the file is packed.</summary>
    public Node? TryRead(string file)
    {
        try
        {
            return Read(file);
        }
        catch (Exception exception) when (exception is FaultException or IOException)
        {
            return null;
        }
    }

    public IEnumerable<Source> At(string path) => _byPath[path.Trim('/')];

    /// <summary>
    /// Resolves a reference such as "UI/Atlas/Common", or "Match3/SpriteAtlas/Elements#flame" for one of several assets in a file.
    /// </summary>
    public (string File, string Name) Refer(Node reference, Type type)
    {
        var parts = reference.Text.Split('#');
        var found = At(parts[0]).Select(source => (source.Packed, Name: source.Kind.Offer(source, type, parts.ElementAtOrDefault(1) ?? "", this)))
            .Where(offer => offer.Name != null).ToList();
        return found.Count switch
        {
            1 => (found[0].Packed, found[0].Name!),
            0 => throw new FaultException(reference.Place, $"there is no {type.Name} '{reference.Text}'{Hint(parts[0])}"),
            _ => throw new FaultException(reference.Place, $"'{reference.Text}' may be {string.Join(" or ", found.Select(offer => offer.Packed))}"),
        };
    }

    /// <summary>Whether a shader exists, either in the engine or in resources/Shaders.</summary>
    public bool HasShader(string name) => At(ShaderKind.Folder + name).Any(source => source.Kind is ShaderKind) || Shader.Find(name) is not null;

    private string Hint(string path)
    {
        string name = Path.GetFileName(path);
        var near = Sources.Where(source => Path.GetFileName(source.Path).Equals(name, StringComparison.OrdinalIgnoreCase))
            .Select(source => source.File).Take(3).ToList();
        return near.Count == 0 ? "" : $"; did you mean {string.Join(" or ", near)}?";
    }

    private IEnumerable<Source> Find(string root)
    {
        string folder = Path.Combine(Folder, root);
        if (!Directory.Exists(folder)) yield break;
        foreach (var full in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string file = Path.GetRelativePath(Folder, full).Replace('\\', '/');
            if (IsForPeople(file)) continue;
            var (kind, ending) = KindOf(file);
            string path = file[(root.Length + 1)..^ending.Length];
            yield return root switch
            {
                "bundles" => new Source(file, path, $"Bundles/{Path.GetFileName(path)}{kind.PackedEnding}", kind),
                "art" => new Source(file, "art/" + path, $"resources/art/{path}{kind.PackedEnding}", kind),
                _ => new Source(file, path, $"resources/{path}{kind.PackedEnding}", kind),
            };
        }
    }

    /// <summary>Whether a file is not packed: notes, and pictures that show the layout of screens.</summary>
    private static bool IsForPeople(string file) => file.EndsWith(".md") || file.StartsWith("art/screens/") || Path.GetFileName(file).StartsWith('.');

    /// <summary>Returns the kind of a file by its extension. Files of unknown kinds are packed as text.</summary>
    private static (IAssetKind Kind, string Ending) KindOf(string file) =>
        (from kind in _kinds
         from ending in kind.Endings
         where file.EndsWith(ending, StringComparison.OrdinalIgnoreCase)
         orderby ending.Length descending
         select (kind, ending)).FirstOrDefault((_kinds[^1], Path.GetExtension(file)));
}
