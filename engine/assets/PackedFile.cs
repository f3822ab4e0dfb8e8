using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Text;

namespace Cinderhold.Engine;

/// <summary>
/// A file that the packer made: a few assets, the main one first. Its assets are made when somebody asks for them, and
/// all who ask get the same ones.
/// </summary>
internal sealed class PackedFile
{
    /// <summary>Stands before the data of every packed file.</summary>
    public static ReadOnlySpan<byte> Lead => "CINDERHOLD BUNDLE\n"u8;
    public static ReadOnlySpan<byte> Mark => "CHB1"u8;
    /// <summary>In place of the mark when the source could not be packed. What is wrong with it follows, as text.</summary>
    public static ReadOnlySpan<byte> FaultMark => "CHB!"u8;

    private static readonly Dictionary<string, PackedFile> _open = [];

    private readonly record struct Entry(string Type, string Name, ReadOnlyMemory<byte> Data);

    private readonly Entry[] _entries;
    private readonly EngineObject?[] _assets;
    private readonly string[] _strings;
    private readonly string _path;
    private readonly HashSet<PackedFile> _held = [];
    private int _holders;

    private PackedFile(string path, string name, Entry[] entries, string[] strings)
    {
        (_path, Name, _entries, _strings) = (path, name, entries, strings);
        _assets = new EngineObject?[entries.Length];
    }

    public string Name { get; }

    /// <summary>The game has it as a bundle.</summary>
    public bool IsLoaded { get; set; }

    /// <summary>It is open for good: built in, or needed by something that is.</summary>
    public bool IsKept { get; set; }

    /// <summary>It could not be read: whoever asks for an asset gets a stand-in.</summary>
    public bool IsBroken { get; private init; }

    public static PackedFile? FindOpen(string path) => _open.GetValueOrDefault(path);

    /// <summary>Null when there is no such file; a broken one is logged and stands in for itself.</summary>
    /// <param name="offset">Where the data begins; -1: after the lead, or the whole file is a text.</param>
    public static PackedFile? Read(string path, int offset)
    {
        try
        {
            if (!File.Exists(path)) return null;
            return Parse(path, File.ReadAllBytes(path), offset);
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Error(exception is InvalidDataException ? exception.Message : $"{path}: {exception.Message}");
            return new PackedFile(path, Path.GetFileName(path), [], []) { IsBroken = true };
        }
    }

    /// <summary>Makes it the one that all find under its path, unless another came first.</summary>
    public PackedFile Register()
    {
        if (_open.TryGetValue(_path, out var first)) return first;
        return _open[_path] = this;
    }

    /// <summary>Keeps a file that this one refers to, as long as its own assets live.</summary>
    public void Hold(PackedFile needed)
    {
        if (needed != this && _held.Add(needed)) needed._holders++;
    }

    public void Unload(bool destroyAssets)
    {
        IsLoaded = false;
        if (IsKept || _holders > 0) return;
        _open.Remove(_path);
        if (!destroyAssets) return;
        foreach (var asset in _assets) asset?.DestroyNow();
        foreach (var needed in _held) needed._holders--;
        _held.Clear();
    }

    /// <summary>Lets go of all assets that nothing but the engine's own record still holds.</summary>
    public static void ForgetUnused()
    {
        var held = Weaken();
        GC.Collect();
        foreach (var (file, number, asset) in held) file._assets[number] = asset.Target as EngineObject;
    }

    // By itself, so that no leftover of these loops keeps an asset alive.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static List<(PackedFile File, int Number, WeakReference Asset)> Weaken()
    {
        var held = new List<(PackedFile, int, WeakReference)>();
        foreach (var file in _open.Values)
        {
            // The game unloads its own bundles itself.
            if (file.IsLoaded) continue;
            for (int i = 0; i < file._assets.Length; i++)
            {
                if (file._assets[i] is not { } asset) continue;
                held.Add((file, i, new WeakReference(asset)));
                file._assets[i] = null;
            }
        }
        return held;
    }

    /// <summary>Makes what may be made by a worker and takes long: pixels and sounds.</summary>
    public void Prepare()
    {
        for (int i = 0; i < _entries.Length; i++)
            if (AssetReaders.MayRunAside(_entries[i].Type)) Make(i);
    }

    /// <summary>The first asset of this name, if one is given, and type.</summary>
    public EngineObject? Get(string? name, Type type)
    {
        // A component is found on its template.
        if (typeof(Component).IsAssignableFrom(type)) return (Get(name, typeof(SceneObject)) as SceneObject)?.GetComponent(type);
        if (IsBroken) return AssetStandIns.Make(type == typeof(EngineObject) ? AssetReaders.TypeByExtension(_path) : type, Name);
        for (int i = 0; i < _entries.Length; i++)
            if ((name == null || name.Equals(_entries[i].Name, StringComparison.OrdinalIgnoreCase))
                && type.IsAssignableFrom(AssetReaders.TypeOf(_entries[i].Type)) && Make(i) is { } asset)
                return asset;
        return null;
    }

    public IEnumerable<T> GetAll<T>() where T : EngineObject =>
        Enumerable.Range(0, _entries.Length).Where(i => typeof(T).IsAssignableFrom(AssetReaders.TypeOf(_entries[i].Type))).Select(Make).OfType<T>();

    /// <summary>One that is needed by another of this file.</summary>
    public EngineObject? Make(int index)
    {
        if (_assets[index] is { IsDestroyed: false } made) return made;
        var entry = _entries[index];
        string place = $"{_path} '{entry.Name}'";
        try
        {
            var asset = AssetReaders.Read(entry.Type,
                new AssetContext(this, new PackedReader(entry.Data, place, _strings), entry.Name, started => _assets[index] = started));
            asset.Name = entry.Name;
            return _assets[index] = asset;
        }
        catch (Exception exception)
        {
            Log.Error(exception is InvalidDataException ? exception.Message : $"{place}: {exception.Message}");
            return _assets[index] = AssetStandIns.Make(AssetReaders.TypeOf(entry.Type), entry.Name);
        }
    }

    /// <summary>The bytes of a file's main asset, with nothing made of them.</summary>
    public static byte[] MainData(string path) => Parse(path, File.ReadAllBytes(path), -1)._entries is [var main, ..] ? main.Data.ToArray() : [];

    private static PackedFile Parse(string path, byte[] bytes, int offset)
    {
        if (offset < 0)
        {
            if (!bytes.AsSpan().StartsWith(Lead) && AssetReaders.MayBeText(path))
                return new PackedFile(path, Path.GetFileName(path), [new(nameof(TextAsset), Path.GetFileNameWithoutExtension(path), bytes)], []);
            offset = Lead.Length;
        }
        var packed = bytes.AsSpan(Math.Min(offset, bytes.Length));
        if (packed.StartsWith(FaultMark)) throw new InvalidDataException($"{path}: {Encoding.UTF8.GetString(packed[FaultMark.Length..])}");
        if (!packed.StartsWith(Mark)) throw new InvalidDataException($"{path}, byte {offset}: expected a packed asset");

        var data = new PackedReader(bytes.AsMemory(offset + Mark.Length), path, []);
        string name = data.ReadText();
        var strings = new string[data.ReadCount()];
        for (int i = 0; i < strings.Length; i++) strings[i] = data.ReadText();
        var heads = new (string Type, string Name, int Length)[data.ReadCount(3)];
        for (int i = 0; i < heads.Length; i++) heads[i] = (data.ReadText(), data.ReadText(), data.ReadCount());
        if (Array.Find(heads, head => AssetReaders.FindType(head.Type) == null) is { Type: not null } unknown)
            throw new InvalidDataException($"{path} '{unknown.Name}': there is no class '{unknown.Type}' for content");
        return new PackedFile(path, name, Array.ConvertAll(heads, head => new Entry(head.Type, head.Name, data.ReadBytes(head.Length))), strings);
    }
}
