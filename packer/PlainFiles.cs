using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text.Json;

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

    /// <summary>Lists what an update may replace, with its size and digest. Each file is known by its bare name.</summary>
    public static void WriteResourceList(string outputFolder)
    {
        var files = Directory.EnumerateFiles(Path.Combine(outputFolder, "Bundles")).Concat(Directory.EnumerateFiles(Path.Combine(outputFolder, "Config/Common"), "*.bytes"));
        var entries = files.Order(System.StringComparer.Ordinal).AsParallel().AsOrdered()
            .Select(file => new { Name = Path.GetFileName(file), Md5 = System.Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(file))), new FileInfo(file).Length }).ToList();
        var none = new Dictionary<string, object>();
        File.WriteAllText(Path.Combine(outputFolder, "Config/Common/ResList.json"), JsonSerializer.Serialize(new { ListBundle_A = entries, DicBundle_B = none, DicBundle_C = none }));
    }
}
