using System;
using System.Collections.Generic;
using System.IO;

namespace Cinderhold.Engine;

/// <summary>Finds packed files: those of the built-in folders by path, ignoring case, and those that other files refer to.</summary>
internal static class AssetFiles
{
    private const string BuiltIn = "resources", Bundles = "Bundles/";

    private static Dictionary<string, List<string>> _byPath = [];
    private static string? _indexed;

    /// <summary>Finds an asset of the built-in folders by its path without extension. No path leads out of these folders.</summary>
    public static EngineObject? Find(string path, Type type)
    {
        foreach (var file in FilesAt(path))
            if (Keep(file)?.Get(null, type) is { } asset) return asset;
        return null;
    }

    /// <summary>Reads those of the given files that are not open yet. Runs on a worker thread.</summary>
    public static List<PackedFile> ReadAside(IReadOnlyList<string> files)
    {
        var read = new List<PackedFile>();
        foreach (var path in files)
        {
            if (PackedFile.Read(path, -1) is not { } file) continue;
            file.Prepare();
            read.Add(file);
        }
        return read;
    }

    public static IReadOnlyList<string> FilesAt(string path)
    {
        if (_indexed != Folders.Packaged) Index();
        return _byPath.GetValueOrDefault(path.Replace('\\', '/').Trim('/')) ?? [];
    }

    /// <summary>Finds an asset that another file refers to by the name of its packed file.</summary>
    /// <param name="user">The file that refers to the asset. What a built-in file refers to is kept for good, whatever the game
    /// unloads.</param>
    public static EngineObject? Refer(string file, string? name, Type type, PackedFile user)
    {
        // An update may have replaced the packaged bundle.
        string? path = file.StartsWith(Bundles, StringComparison.Ordinal) ? AssetBundle.Finder?.Invoke(file[Bundles.Length..]) : null;
        path ??= Folders.Inside(Folders.Packaged, file);
        if (path == null) return null;
        if ((user.IsKept ? Keep(path) : Open(path)) is not { } needed) return null;
        // Between two bundles that the game loaded itself, the game decides when each is unloaded.
        if (!(user.IsLoaded && needed.IsLoaded)) user.Hold(needed);
        return needed.Get(name, type);
    }

    /// <summary>Opens a file that is never closed: a built-in one, or one that a built-in file refers to.</summary>
    public static PackedFile? Keep(string path)
    {
        var file = Open(path);
        file?.IsKept = true;
        return file;
    }

    private static PackedFile? Open(string path) => PackedFile.FindOpen(path) ?? PackedFile.Read(path, -1)?.Register();

    private static void Index()
    {
        string packaged = Folders.Packaged, root = Path.Combine(packaged, BuiltIn);
        var byPath = new Dictionary<string, List<string>>(StringComparer.OrdinalIgnoreCase);
        if (!Directory.Exists(root)) Log.Error($"{root}: the packed content is missing");
        else
            foreach (var file in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories))
            {
                string path = Path.ChangeExtension(Path.GetRelativePath(root, file), null).Replace('\\', '/');
                if (!byPath.TryGetValue(path, out var files)) byPath[path] = files = [];
                files.Add(file);
            }
        foreach (var files in byPath.Values) files.Sort(StringComparer.Ordinal);
        // Assigned last, since another thread may search the index at this moment.
        (_byPath, _indexed) = (byPath, packaged);
    }
}
