using System;
using System.Collections.Generic;
using System.IO;

namespace Cinderhold.Engine;

/// <summary>Finds packed files: those of the built-in folders by path, upper and lower case alike, and those that others refer to.</summary>
internal static class AssetFiles
{
    private const string BuiltIn = "resources", Bundles = "Bundles/";

    private static Dictionary<string, List<string>> _byPath = [];
    private static string? _indexed;

    /// <summary>An asset of the built-in folders by its path without extension. Only files that lie there are ever found.</summary>
    public static EngineObject? Find(string path, Type type)
    {
        foreach (var file in FilesAt(path))
            if (Keep(file)?.Get(null, type) is { } asset) return asset;
        return null;
    }

    /// <summary>Reads the files of a path that are not open yet; for a worker.</summary>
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

    /// <summary>An asset that another refers to by the name of its packed file.</summary>
    /// <param name="user">The file that refers to it. The parts of what is built in stay, whatever the game unloads.</param>
    public static EngineObject? Refer(string file, string? name, Type type, PackedFile user)
    {
        // A bundle may have been replaced by a newer one.
        string? path = file.StartsWith(Bundles, StringComparison.Ordinal) ? AssetBundle.Finder?.Invoke(file[Bundles.Length..]) : null;
        path ??= Folders.Inside(Folders.Packaged, file);
        if (path == null) return null;
        if ((user.IsKept ? Keep(path) : Open(path)) is not { } needed) return null;
        // What one bundle needs of another stays in the game's hands, if the game loaded both.
        if (!(user.IsLoaded && needed.IsLoaded)) user.Hold(needed);
        return needed.Get(name, type);
    }

    /// <summary>Opens a file for good: something built in, or something that it needs.</summary>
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
        // Last: another thread may look things up in the meantime.
        (_byPath, _indexed) = (byPath, packaged);
    }
}
