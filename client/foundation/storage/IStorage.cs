using System.IO;

namespace ShareLibs;

/// <summary>A folder whose files are accessed by name.</summary>
public interface IStorage
{
    /// <summary>Opens a file, which is created if it is missing. The caller must close it.</summary>
    FileStream GetStream(string fileName, FileAccess fileAccess, FileMode fileMode);

    void Delete(string fileName);

    /// <summary>The path relative to the parent folder of this storage.</summary>
    string GetRelativePath(string type);

    /// <param name="isNew">Whether to look in the second folder, which contains updates.</param>
    bool Exists(string path, bool isNew);

    byte[]? ReadAllBytes(string path, bool isNew);

    void WriteAllBytes(string path, byte[] bytes);
}
