using System.Collections.Generic;
using System.IO;
using Cinderhold.Engine;

namespace ShareLibs;

/// <summary>A storage in a folder, with a second, read-only folder.</summary>
public class MyStorage : IStorage
{
    public static string streamingAssetsPath = Folders.Packaged;

    private readonly string storagePath;
    private readonly string baseName;
    private readonly string storagePathNew;
    private readonly string basePath;
    private readonly Dictionary<string, Stream> steamMap = [];

    public MyStorage(string baseName, string basePath, string baseNameNew)
    {
        this.baseName = baseName;
        this.basePath = basePath;
        storagePath = Path.Combine(basePath, baseName);
        storagePathNew = Path.Combine(basePath, baseNameNew);
        Directory.CreateDirectory(storagePath);
    }

    public MyStorage(string storagePath) : this("", storagePath, "")
    {
    }

    public string GetFullPath(string path, bool isNew) => Path.Combine(isNew ? storagePathNew : storagePath, path);

    public FileStream GetStream(string fileName, FileAccess fileAccess, FileMode fileMode)
    {
        var path = GetFullPath(fileName, false);
        if (!File.Exists(path))
        {
            MakeFolderOf(path);
            if (fileMode != FileMode.CreateNew) File.Create(path).Dispose();
        }

        var stream = new FileStream(path, fileMode, fileAccess);
        steamMap[fileName] = stream;
        return stream;
    }

    public void Delete(string fileName)
    {
        var path = GetFullPath(fileName, false);
        if (File.Exists(path)) File.Delete(path);
    }

    public string GetRelativePath(string type) => Path.Combine(baseName, type);

    public bool Exists(string path, bool isNew) => File.Exists(GetFullPath(path, isNew));

    public byte[]? ReadAllBytes(string path, bool isNew) =>
        Exists(path, isNew) ? File.ReadAllBytes(GetFullPath(path, isNew)) : null;

    public void WriteAllBytes(string path, byte[] bytes)
    {
        var full = GetFullPath(path, false);
        MakeFolderOf(full);
        File.WriteAllBytes(full, bytes);
    }

    private static void MakeFolderOf(string path)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
    }
}
