using System;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Joins paths, copies folders and removes empty ones.</summary>
public static class ZPath
{
    public static string? GetRegularPath(string? path) => path?.Replace('\\', '/');

    public static string? GetCombinePath(params string[]? path) =>
        path == null || path.Length == 0 ? null : GetRegularPath(Path.Combine(path));

    /// <summary>Joins the parts to an address, which begins with "file:///" unless it already is an address.</summary>
    public static string? GetRemotePath(params string[]? path)
    {
        var joined = GetCombinePath(path);
        return joined == null || joined.Contains("://") ? joined : ("file:///" + joined).Replace("file:////", "file:///");
    }

    /// <summary>Deletes a folder if it contains no files at any depth, and otherwise only its empty subfolders.</summary>
    public static bool RemoveEmptyDirectory(string directoryName)
    {
        if (string.IsNullOrEmpty(directoryName)) throw new Exception("Directory name is invalid.");
        try
        {
            if (!Directory.Exists(directoryName)) return false;
            var left = Directory.GetDirectories(directoryName).Count(folder => !RemoveEmptyDirectory(folder));
            if (left > 0 || Directory.GetFiles(directoryName).Length > 0) return false;
            Directory.Delete(directoryName);
            return true;
        }
        catch (Exception)
        {
            return false;
        }
    }

    public static void CopyFolder(string srcPath, string tarPath)
    {
        CheckTarget(srcPath, tarPath);
        Directory.CreateDirectory(srcPath);
        Directory.CreateDirectory(tarPath);
        CopyFile(srcPath, tarPath);
        foreach (var folder in Directory.GetDirectories(srcPath)) CopyFolder(folder, $"{tarPath}/{NameBelow(srcPath, folder)}");
    }

    /// <summary>Copies a file, or all files that lie directly in a folder.</summary>
    public static void CopyFile(string srcPath, string tarPath)
    {
        if (Directory.Exists(srcPath))
        {
            foreach (var file in Directory.GetFiles(srcPath))
                File.Copy(file, $"{tarPath}/{NameBelow(srcPath, file)}", overwrite: true);
        }
        else if (File.Exists(srcPath))
        {
            File.Copy(srcPath, tarPath, overwrite: true);
        }
    }

    /// <summary>Throws if the target of a copy lies in the copied folder, since the copying would never end.</summary>
    internal static void CheckTarget(string folder, string target)
    {
        if (Folders.Inside(folder, Path.GetRelativePath(folder, target)) != null)
            throw new IOException($"expected a target outside {folder}, got {target}");
    }

    private static string NameBelow(string folder, string path) => Path.GetRelativePath(folder, path);
}
