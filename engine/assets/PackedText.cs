using System.IO;

namespace Cinderhold.Engine;

/// <summary>Reads a packed text without the engine's bookkeeping, for programs and threads that run no game.</summary>
public static class PackedText
{
    /// <exception cref="InvalidDataException">The file is broken.</exception>
    public static byte[] Read(string path) => PackedFile.MainData(path);
}
