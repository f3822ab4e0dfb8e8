using System;
using System.IO;
using Cinderhold.Engine;

namespace Cinderhold;

public static partial class FileManager
{
    public static bool DirectoryExist(string? path) => Directory.Exists(path);

    public static FileCatchData CreateDirectory(string? path) =>
        string.IsNullOrEmpty(path) ? FileCatchData.Missing() : FileCatchData.Catch(() => Directory.CreateDirectory(path));

    /// <summary>
    /// Copies a folder with its content. An error ends the copying of the folder in which it occurs; the first error is returned.
    /// </summary>
    public static FileCatchData? CopyDirectory(string? from, string? to)
    {
        if (string.IsNullOrEmpty(from) || string.IsNullOrEmpty(to)) return null;
        return FileCatchData.Catch(() =>
        {
            ZPath.CheckTarget(from, to);
            Directory.CreateDirectory(to);
            var result = new FileCatchData();
            if (!Directory.Exists(from)) return result;

            foreach (var file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)), overwrite: true);
            foreach (var folder in Directory.GetDirectories(from))
            {
                var inner = CopyDirectory(folder, Path.Combine(to, Path.GetFileName(folder)))!;
                if (result.state) result = inner;
            }

            return result;
        });
    }

    public static FileCatchData? DeleteDirectory(string? path)
    {
        if (string.IsNullOrEmpty(path)) return null;
        return FileCatchData.Catch(() =>
        {
            if (Directory.Exists(path)) Directory.Delete(path, recursive: true);
        });
    }

    /// <summary>Deletes the content of a folder.</summary>
    public static bool ClearDirectory(string? folderPath)
    {
        if (string.IsNullOrEmpty(folderPath)) return true;
        try
        {
            if (Directory.Exists(folderPath)) Directory.Delete(folderPath, recursive: true);
            Directory.CreateDirectory(folderPath);
            return true;
        }
        catch (Exception failure)
        {
            Log.Error($"SafeClearDir failed! path = {folderPath} with err = {failure.Message}");
            return false;
        }
    }

    /// <summary>Creates the folder for a file that will be written.</summary>
    public static void CheckFileAndCreateDirWhenNeeded(string? filePath)
    {
        if (!string.IsNullOrEmpty(filePath) && Path.GetDirectoryName(filePath) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
    }

    public static string[]? GetSpecifyFilesInFolder(string? path, string pattern) =>
        string.IsNullOrEmpty(path) ? null : Directory.GetFiles(path, pattern, SearchOption.AllDirectories);

    public static string[]? GetAllDirsInFolder(string? path) =>
        path == null ? null : Directory.GetDirectories(path, "*", SearchOption.AllDirectories);

    public static string[]? GetDirsInFolder(string? path) => path == null ? null : Directory.GetDirectories(path);

    public static string[]? GetAllFilesInFolder(string? path) =>
        path == null ? null : Directory.GetFiles(path, "*", SearchOption.AllDirectories);

    public static string[]? GetFilesInFolder(string? path) => path == null ? null : Directory.GetFiles(path);

    public static string[] GetDirectoryChildren(string path) => Directory.GetFileSystemEntries(path);

    public static string GetFolderLastWriteTime(string filePath) => DateAndTime(new DirectoryInfo(filePath));
}
