/*
 * Writes folders that look like packed content: the files, a list with their digests and lengths,
 * and a version file. Files and Whole make the bytes, which Write then stores. The bytes come from
 * seeded generators, so the same arguments give the same content and two versions differ just
 * where they are meant to.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Cinderhold.Scenes;

/// <summary>Creates artificial content in the packer's format, to test installations and updates.</summary>
public static class MadeVersion
{
    public const string Scripts = "HotFixProjectDll.bytes.gz";

    /// <summary>
    /// Files of the same name are overwritten; others already in the folder stay there but don't
    /// get into the list.
    /// </summary>
    public static void Write(string folder, int number, IReadOnlyDictionary<string, byte[]> files, int updateType = 0)
    {
        foreach (string part in (ReadOnlySpan<string>)["Bundles", "Config/Common"]) Directory.CreateDirectory(Path.Combine(folder, part));
        foreach (var (name, bytes) in files) File.WriteAllBytes(Path.Combine(folder, "Bundles", name), bytes);
        var list = new ResList
        {
            ListBundle_A =
            files.Select(file => new ResProperty { Name = file.Key, Md5 = Digest(file.Value), Length = file.Value.Length }).ToList()
        };
        File.WriteAllText(Path.Combine(folder, "Config/Common/ResList.json"), JsonSerializer.Serialize(list));
        File.WriteAllText(Path.Combine(folder, "Config/version.xml"),
            $"""<data><version value="{number}" /><update type="{updateType}" /><mainversion value="1.0.0" /></data>""");
    }

    /// <summary>So many files; those whose number is in <paramref name="changed"/> differ from version to version.</summary>
    public static Dictionary<string, byte[]> Files(int count, int size, int version, Predicate<int> changed)
    {
        var files = new Dictionary<string, byte[]>();
        for (int i = 0; i < count; i++)
        {
            // Each file is one byte longer than the one before, so no two have the same length.
            var bytes = new byte[size + i];
            // A changed file 2 has the seed 3002 in version 3 and 4002 in version 4; an unchanged
            // one has the seed 2 in both.
            new Random(changed(i) ? i + 1000 * version : i).NextBytes(bytes);
            files[$"part{i:00}.bytes"] = bytes;
        }
        return files;
    }

    /// <summary>Returns the scripts and eight files of a version, of which the first three differ in each version.</summary>
    public static Dictionary<string, byte[]> Whole(int version)
    {
        var files = Files(8, 5000, version, static i => i < 3);
        files[Scripts] = Pack($"scripts {version}");
        return files;
    }

    public static byte[] Pack(string text)
    {
        var packed = new MemoryStream();
        // The stream must be disposed before the bytes are taken, as this writes the end of the
        // compressed data. ToArray still works on the closed memory stream.
        using (var target = new GZipStream(packed, CompressionMode.Compress)) target.Write(Encoding.UTF8.GetBytes(text));
        return packed.ToArray();
    }

    public static string Digest(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));
}
