using System.IO;

namespace Cinderhold.Packer;

/// <summary>Copies the files that the game reads unchanged, from content/files to the root of the output folder.</summary>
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
