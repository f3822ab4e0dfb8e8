using System.IO;

namespace Cinderhold.Packer;

/// <summary>Files that the game reads as they are: all of content/files, copied into the root of the output.</summary>
public static class PlainFiles
{
    public static void Copy(string contentFolder, string outputFolder)
    {
        string from = Path.Combine(contentFolder, "files");
        if (!Directory.Exists(from)) return;
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            string to = Path.Combine(outputFolder, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(to)!);
            File.Copy(file, to, overwrite: true);
        }
    }
}
