using System.IO;

namespace Cinderhold;

public static partial class CommonUtil
{
    /// <summary>Whether the folder of a file exists.</summary>
    public static bool IsExistsDirectory(string? filePath) =>
        Path.GetDirectoryName(filePath) is not { } folder || Directory.Exists(folder);

    /// <summary>Creates the folder of a file.</summary>
    public static void CheckDirectory(string? filePath)
    {
        if (Path.GetDirectoryName(filePath) is { } folder) Directory.CreateDirectory(folder);
    }

    public static void CreateDirectory(string path) => Directory.CreateDirectory(path);

    public static void DeleteDir(string path) => Directory.Delete(path, recursive: true);
}
