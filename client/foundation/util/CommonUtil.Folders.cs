using System.IO;

namespace Cinderhold;

public static partial class CommonUtil
{
    /// <summary>Whether there is a folder for a file of this path.</summary>
    public static bool IsExistsDirectory(string? filePath) =>
        Path.GetDirectoryName(filePath) is not { } folder || Directory.Exists(folder);

    /// <summary>Makes the folder for a file of this path.</summary>
    public static void CheckDirectory(string? filePath)
    {
        if (Path.GetDirectoryName(filePath) is { } folder) Directory.CreateDirectory(folder);
    }

    public static void CreateDirectory(string path) => Directory.CreateDirectory(path);

    public static void DeleteDir(string path) => Directory.Delete(path, recursive: true);
}
