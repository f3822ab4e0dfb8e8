using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.IO.Compression;
using System.Security.Cryptography;
using Cinderhold;
using Cinderhold.Engine;

namespace GameUpdate;

/// <summary>Compares resource lists, computes digests, compresses files, and builds the addresses of versions.</summary>
public static class UpdateUtils
{
    private const long MostUnpackedBytes = 1 << 30;

    private static readonly string[] _units = ["B", "KB", "MB", "GB"];

    /// <summary>
    /// Reads the files of a list by name. For duplicate names, the first one counts. A missing file counts as an empty list.
    /// </summary>
    public static Dictionary<string, ResFileInfo> ReadFileInfoListFromJson(string path, bool onlyA)
    {
        var files = new Dictionary<string, ResFileInfo>();
        if (!File.Exists(path)) return files;
        try
        {
            if (ResList.Parse(File.ReadAllText(path)) is not { } list) return files;
            Add(list.ListBundle_A, false);
            if (onlyA) return files;
            foreach (var entries in list.DicBundle_B.Values) Add(entries, true);
            foreach (var entries in list.DicBundle_C.Values) Add(entries, true);
            return files;
        }
        catch (Exception exception)
        {
            throw new ArgumentException($"ReadFileInfoListFromStream error \"{exception.Message}\"", exception);
        }

        void Add(List<ResProperty> entries, bool packB)
        {
            foreach (var entry in entries) files.TryAdd(entry.Name, new(entry.Md5, entry.Length, packB));
        }
    }

    /// <summary>The files of the new list that are missing in the current one or have another digest.</summary>
    public static Dictionary<string, ResFileInfo> GetDiffenceFileList(string newListPath, string currentListPath, bool onlyA)
    {
        var current = ReadFileInfoListFromJson(currentListPath, onlyA);
        var different = new Dictionary<string, ResFileInfo>();
        foreach (var (name, file) in ReadFileInfoListFromJson(newListPath, onlyA))
            if (!current.TryGetValue(name, out var known) || known.md5 != file.md5) different.Add(name, file);
        return different;
    }

    /// <summary>The digest in lower case; empty if the file cannot be read.</summary>
    public static string CalcFileMd5(string path)
    {
        try
        {
            using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read, 1 << 16, FileOptions.SequentialScan);
            return Convert.ToHexStringLower(MD5.HashData(file));
        }
        catch (IOException)
        {
            return "";
        }
    }

    internal static string CalcMd5(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    /// <summary>
    /// Decompresses a file, by default to its own name without the extension. The new file is created completely or not at all.
    /// </summary>
    public static void Decompress(FileInfo file, string newFileName)
    {
        if (string.IsNullOrEmpty(newFileName)) newFileName = Path.ChangeExtension(file.FullName, null);
        string unfinished = newFileName + ".tmp";
        try
        {
            File.WriteAllBytes(unfinished, Decompress(File.ReadAllBytes(file.FullName), file.Name));
            File.Move(unfinished, newFileName, overwrite: true);
        }
        catch
        {
            File.Delete(unfinished);
            throw;
        }
    }

    /// <param name="name">The file's name, for errors.</param>
    internal static byte[] Decompress(byte[] file, string name)
    {
        const int HeadAndTail = 18;
        if (file.Length < HeadAndTail) throw new InvalidDataException($"{name}: expected a compressed file, got {file.Length} bytes");
        // A compressed file ends with the length of its content.
        long length = BinaryPrimitives.ReadUInt32LittleEndian(file.AsSpan(^sizeof(uint)..));
        if (length > MostUnpackedBytes)
            throw new InvalidDataException($"{name}: expected at most {MostUnpackedBytes} bytes in it, got {length}");
        using var packed = new GZipStream(new MemoryStream(file), CompressionMode.Decompress);
        using var plain = new MemoryStream();
        var buffer = new byte[1 << 16];
        for (int size; plain.Length <= length && (size = packed.Read(buffer)) > 0;) plain.Write(buffer, 0, size);
        // The class library decompresses the existing part of a truncated file without an error.
        if (plain.Length != length)
            throw new InvalidDataException($"{name}: expected {length} bytes in it, as its end says; it is damaged");
        return plain.ToArray();
    }

    /// <summary>Compresses a file to another one beside it.</summary>
    public static void Compress(FileInfo file)
    {
        if (file.Extension == ".gz") return;
        using var source = file.OpenRead();
        using var packed = new GZipStream(File.Create(file.FullName + ".gz"), CompressionMode.Compress);
        source.CopyTo(packed);
    }

    /// <summary>The address of a version's files on a content server.</summary>
    public static string GetUpdateUrl(string? url, int assetVersion) =>
        string.IsNullOrEmpty(url) ? "" : url + "." + assetVersion.ToString(CultureInfo.InvariantCulture) + GetResDirName();

    public static string GetResDirName() => "_android";

    /// <summary>Formats a file size, such as "1.5 KB".</summary>
    public static string FormatFileSize(long bytes)
    {
        double size = bytes;
        int unit = 0;
        for (; size >= 1024 && unit < _units.Length - 1; unit++) size /= 1024;
        return string.Format(CultureInfo.InvariantCulture, "{0:0.##} {1}", size, _units[unit]);
    }

    /// <summary>Reads a packaged file synchronously.</summary>
    public static byte[] ReadStreamAssetFile(string subPath)
    {
        using var request = WebRequest.Get(Path.Combine(Folders.Packaged, subPath)).Send();
        request.WaitHere();
        if (!request.IsSuccess) OutputLogger.Error(request.Error);
        return request.Bytes;
    }

    public static void CopyStreamAssetFile(string subPath, string destPath)
    {
        var bytes = ReadStreamAssetFile(subPath);
        if (bytes.Length == 0) throw new FileNotFoundException($"the game came without {subPath}");
        File.WriteAllBytes(destPath, bytes);
    }
}
