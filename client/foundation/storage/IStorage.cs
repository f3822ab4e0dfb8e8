using System.IO;

namespace ShareLibs;

/// <summary>A folder whose files are called by their names in it.</summary>
public interface IStorage
{
    /// <summary>Opens a file, which is made when it is missing. The caller closes it.</summary>
    FileStream GetStream(string fileName, FileAccess fileAccess, FileMode fileMode);

    void Delete(string fileName);

    /// <summary>The name as seen from the folder that holds this storage.</summary>
    string GetRelativePath(string type);

    /// <param name="isNew">Looks into the second folder, where updates go.</param>
    bool Exists(string path, bool isNew);

    byte[]? ReadAllBytes(string path, bool isNew);

    void WriteAllBytes(string path, byte[] bytes);
}
