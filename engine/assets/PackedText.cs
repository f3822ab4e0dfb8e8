using System.IO;

namespace Cinderhold.Engine;

/// <summary>Reads a packed text file without loading any asset, for programs and threads that do not run the engine.</summary>
public static class PackedText
{
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static byte[] Read(string path) => PackedFile.MainData(path);
}
