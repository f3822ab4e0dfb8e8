using System;
using System.IO;

namespace Cinderhold;

/// <summary>Splits paths of files and assets.</summary>
public static class PathUtil
{
    /// <summary>Replaces backslashes by slashes.</summary>
    public static string? Replace(string? s) => string.IsNullOrEmpty(s) ? null : s.Replace('\\', '/');

    public static string? RemoveResourcePath(string? fullPath) => GetPathBySubstring(fullPath, "Resources");

    public static string? RemoveresourcePath(string? fullPath) => GetPathBySubstring(fullPath, "resources");

    /// <summary>What follows the last <paramref name="subName"/>; that name itself when the path lacks it.</summary>
    public static string? GetPathBySubstring(string? fullPath, string? subName) =>
        string.IsNullOrEmpty(fullPath) || string.IsNullOrEmpty(subName) ? null : After(fullPath, subName, subName);

    public static string? RemoveWorkAssetsPath(string? fullPath) => RemovePath(fullPath, "workassets");

    /// <summary>What follows the last <paramref name="subName"/>; the whole path when it lacks it.</summary>
    public static string? RemovePath(string? fullPath, string subName) =>
        string.IsNullOrEmpty(fullPath) ? null : After(fullPath, subName, fullPath);

    public static string? GetAppdataPath(string fullPath) =>
        fullPath.LastIndexOf("appdata", StringComparison.CurrentCulture) is >= 0 and var at ? Replace(fullPath[at..]) : fullPath;

    public static string? GetAssetPath(string fullPath) =>
        fullPath.IndexOf("Assets", StringComparison.CurrentCulture) is >= 0 and var at ? Replace(fullPath[at..]) : fullPath;

    public static string? GetFolderName(string? folderPath) => Replace(folderPath) is { } path ? path[(path.LastIndexOf('/') + 1)..] : null;

    public static string? GetFilesParentFolder(string? filePath) => Path.GetDirectoryName(filePath);

    public static string? GetFolderParentFolder(string filePath) => Replace(Directory.GetParent(filePath)?.FullName);

    public static string? GetFileName(string? filePath) => Path.GetFileName(filePath);

    public static string? GetFileNameWithoutExtension(string? filePath) => Path.GetFileNameWithoutExtension(filePath);

    public static string? GetFileExtension(string? path) => Path.GetExtension(path)?.ToLowerInvariant();

    /// <summary>Removes everything after the last dot, even if that dot belongs to a folder.</summary>
    public static string? RemoveFileExtension(string? path) => path?.LastIndexOf('.') is >= 0 and var dot ? path[..dot] : path;

    private static string? After(string path, string marker, string otherwise) =>
        path.LastIndexOf(marker, StringComparison.CurrentCulture) is >= 0 and var at
            ? Replace(path[(at + marker.Length + 1)..])
            : otherwise;
}
