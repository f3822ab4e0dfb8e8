using System;
using System.IO;

namespace Cinderhold.Engine;

/// <summary>Replaces a file so that a crash or a power cut at any moment leaves either its old content or the new one.</summary>
public static class WholeFile
{
    /// <param name="write">Writes the new content to a file of the given name.</param>
    /// <param name="earlier">A file that receives the old content; null if it is not kept.</param>
    public static void Replace(string path, Action<string> write, string? earlier = null)
    {
        string next = path + ".new";
        try
        {
            File.Delete(next);
            write(next);
            // Otherwise the new name may reach the disk before the content, and a power cut in between leaves an empty file.
            using (var written = File.OpenHandle(next, FileMode.Open, FileAccess.ReadWrite)) RandomAccess.FlushToDisk(written);
            if (earlier != null && File.Exists(path)) File.Replace(next, path, earlier);
            else File.Move(next, path, overwrite: true);
        }
        catch
        {
            if (File.Exists(next)) File.Delete(next);
            throw;
        }
    }
}
