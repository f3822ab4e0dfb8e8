using System;
using System.IO;
using System.Text;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Operations on files and folders that return errors in their result instead of throwing.</summary>
public static partial class FileManager
{
    public static bool FileExist(string? path) => File.Exists(path);

    public static FileCatchData FileMove(string? fromPath, string? targetPath)
    {
        if (string.IsNullOrEmpty(fromPath) || string.IsNullOrEmpty(targetPath)) return FileCatchData.Missing();
        return FileCatchData.Catch(() =>
        {
            CreateDirectory(Path.GetDirectoryName(targetPath));
            File.Move(fromPath, targetPath);
        });
    }

    /// <summary>Reads a packaged file. On a phone this is a web request for the file's address.</summary>
    public static FileCatchData? ReadStreamingAssets(string path)
    {
        if (!MacroDefinition.ENGINE_ANDROID || MacroDefinition.ENGINE_EDITOR) return ReadAllBytes(path);

        if (path.StartsWith("file:")) path = new Uri(path).LocalPath;
        var bytes = File.Exists(path) ? File.ReadAllBytes(path) : [];
        return bytes.Length > 0 ? new FileCatchData { data = bytes } : FileCatchData.Missing();
    }

    public static FileCatchData? ReadAllBytes(string? path)
    {
        if (string.IsNullOrEmpty(path)) return null;
        return FileCatchData.Catch(() =>
            File.Exists(path) ? new FileCatchData { data = File.ReadAllBytes(path) } : FileCatchData.Missing());
    }

    public static string[]? ReadAllLines(string? path) => File.Exists(path) ? File.ReadAllLines(path) : null;

    public static void AppendAllText(string path, string contents) => File.AppendAllText(path, contents);

    public static FileCatchData? ReadAllText(string? path)
    {
        if (string.IsNullOrEmpty(path)) return null;
        path = PathUtil.Replace(path)!;
        return FileCatchData.Catch(() =>
            File.Exists(path) ? new FileCatchData { data = File.ReadAllText(path) } : FileCatchData.Missing(""));
    }

    public static FileCatchData? WriteAllBytes(string? filePath, string? data) =>
        string.IsNullOrEmpty(filePath) || string.IsNullOrEmpty(data) ? null : WriteAllBytes(filePath, GetBytesByString(data));

    public static FileCatchData WriteAllBytes(string? filePath, byte[]? bytes) =>
        WriteAllBytes(filePath, bytes, 0, bytes?.Length ?? 0);

    public static FileCatchData WriteAllBytes(string? filePath, byte[]? bytes, int from, int length)
    {
        if (string.IsNullOrEmpty(filePath) || bytes == null) return FileCatchData.Missing();
        return FileCatchData.Catch(() => File.WriteAllBytes(filePath, bytes.AsSpan(from, length)));
    }

    public static FileCatchData? WriteAllText(string? path, string? info, Encoding encoding)
    {
        if (string.IsNullOrEmpty(path) || string.IsNullOrEmpty(info)) return null;
        return FileCatchData.Catch(() => File.WriteAllText(path, info, encoding));
    }

    /// <summary>Writes a file and creates its folder if necessary.</summary>
    public static FileCatchData? WriteAllText(string? path, string? info)
    {
        if (string.IsNullOrEmpty(path) || string.IsNullOrEmpty(info)) return null;
        CreateDirectory(Path.GetDirectoryName(path));
        return FileCatchData.Catch(() => File.WriteAllText(path, info));
    }

    public static FileCatchData DeleteFile(string? path) =>
        string.IsNullOrEmpty(path) ? FileCatchData.Missing() : FileCatchData.Catch(() =>
        {
            if (File.Exists(path)) File.Delete(path);
        });

    public static FileCatchData? CopyFile(string? from, string? to)
    {
        if (string.IsNullOrEmpty(from) || string.IsNullOrEmpty(to)) return null;
        return FileCatchData.Catch(() =>
        {
            if (!File.Exists(from)) return FileCatchData.Missing();

            // Copying a file onto itself would empty it, and a failed copy must not change the old target.
            if (Path.GetFullPath(from) == Path.GetFullPath(to)) return new FileCatchData();
            CreateDirectory(Path.GetDirectoryName(to));
            WholeFile.Replace(to, next =>
            {
                File.Copy(from, next);
                File.SetAttributes(next, FileAttributes.Normal); // a write-protected file cannot be flushed to the disk
            });
            return new FileCatchData();
        });
    }

    /// <summary>Moves a file and replaces an existing one.</summary>
    public static void FileRename(string? filePath, string? newName)
    {
        if (string.IsNullOrEmpty(filePath) || string.IsNullOrEmpty(newName)) return;
        if (Path.GetFullPath(filePath) == Path.GetFullPath(newName)) return;
        if (CopyFile(filePath, newName) is { state: true }) DeleteFile(filePath);
    }

    public static long GetLength(string? path) => string.IsNullOrEmpty(path) ? 0 : new FileInfo(path).Length;

    public static byte[]? GetBytesByString(string? info) => string.IsNullOrEmpty(info) ? null : Encoding.UTF8.GetBytes(info);

    public static string? GetStringByBytes(byte[]? bytes) => bytes == null ? null : Encoding.UTF8.GetString(bytes);

    /// <summary>The time of the last change of a file, in the format of the current culture.</summary>
    public static string GetFileLastWriteTime(string filePath) => DateAndTime(new FileInfo(filePath));

    private static string DateAndTime(FileSystemInfo entry)
    {
        _ = entry.Attributes; // for a missing file this throws, instead of returning a date in the year 1601
        return $"{entry.LastWriteTime.ToLongDateString()}  {entry.LastWriteTime.ToLongTimeString()}";
    }
}
