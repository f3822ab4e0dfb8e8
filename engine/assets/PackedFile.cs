using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Text;

namespace Cinderhold.Engine;

/// <summary>
/// A file written by the packer, with one or several assets, the main one first. Each asset is created at its first request and
/// then shared.
/// </summary>
internal sealed class PackedFile
{
    /// <summary>The first bytes of every packed file.</summary>
    public static ReadOnlySpan<byte> Lead => "CINDERHOLD BUNDLE\n"u8;
    public static ReadOnlySpan<byte> Mark => "CHB1"u8;
    /// <summary>Follows the lead when the source could not be packed. The message about the fault comes next, as text.</summary>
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
        _path = path;
        Name = name;
        _entries = entries;
        _strings = strings;
        _assets = new EngineObject?[entries.Length];
    }

    public string Name { get; }

    /// <summary>Whether the game has loaded the file as a bundle.</summary>
    public bool IsLoaded { get; set; }

    /// <summary>Whether the file stays open for good, since it is built in or a built-in file refers to it.</summary>
    public bool IsKept { get; set; }

    /// <summary>Whether the file could not be read. Requests for its assets return stand-ins.</summary>
    public bool IsBroken { get; private init; }

    public static PackedFile? FindOpen(string path) => _open.GetValueOrDefault(path);

    /// <summary>Reads a file. Returns null when it does not exist; a damaged file is logged and marked as broken.</summary>
    /// <param name="offset">Where the data begins; -1 for after the lead, or for the whole file when it is plain text.</param>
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

    /// <summary>Registers the file under its path, unless another thread has already done so; returns the registered one.</summary>
    public PackedFile Register()
    {
        if (_open.TryGetValue(_path, out var first)) return first;
        return _open[_path] = this;
    }

    /// <summary>Keeps another file open, which this one refers to, as long as assets of this one live.</summary>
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

    /// <summary>Releases all assets that only the engine's own tables still refer to.</summary>
    public static void ForgetUnused()
    {
        var held = Weaken();
        GC.Collect();
        foreach (var (file, number, asset) in held) file._assets[number] = asset.Target as EngineObject;
    }

    // A method of its own, so that no local variable of the calling loop keeps an asset alive.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static List<(PackedFile File, int Number, WeakReference Asset)> Weaken()
    {
        var held = new List<(PackedFile, int, WeakReference)>();
        foreach (var file in _open.Values)
        {
            // Bundles are unloaded by the game.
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

    /// <summary>Does the slow part of creating the assets, pixels and sounds, on a worker thread.</summary>
    public void Prepare()
    {
        for (int i = 0; i < _entries.Length; i++)
            if (AssetReaders.MayRunAside(_entries[i].Type)) Make(i);
    }

    /// <summary>Finds the first asset of this type, and of this name when one is given.</summary>
    public EngineObject? Get(string? name, Type type)
    {
        // A component is looked up on its template.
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

    /// <summary>Creates the asset with this number, which another asset of the file refers to.</summary>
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

    /// <summary>Returns the bytes of a file's main asset without creating the asset.</summary>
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
