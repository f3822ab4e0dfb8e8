using System;
using System.IO;
using System.Text;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3Editor;

/// <summary>Reads and writes level files, and creates the file dialogs for them.</summary>
public static class Match3FileUtil
{
    public const string LevelPathKey = "LEVEL_PATHS", UnitPathKey = "UNIT_PATH";

    // New files begin with a byte-order mark. The game's own levels have none, and stay so.
    private static readonly Encoding _withoutMark = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false);

    public static string GetDefaultLevelFolderPath() =>
        StoredSettings.GetText(LevelPathKey, Folders.Application + "/" + "Match3/Resources/Levels");

    public static void SaveDefaultLevelFolderPath(string path) => StoredSettings.Set(LevelPathKey, path);

    /// <summary>Creates a dialog for the window to show. It calls back with the full path, unless it is canceled.</summary>
    /// <param name="directory">The initial folder. If it does not exist, the folder of the last level is used.</param>
    public static LevelFileDialog SaveFile(string title, string directory, string defaultName, string extension, Action<string> chosen) =>
        new(LevelFileDialog.Purpose.Save, title, Directory.Exists(directory) ? directory : GetDefaultLevelFolderPath(), defaultName,
            extension, chosen);

    public static LevelFileDialog OpenFile(string title, Action<string> chosen) =>
        new(LevelFileDialog.Purpose.Open, title, GetDefaultLevelFolderPath(), "", "json", chosen);

    public static LevelFileDialog SelectTargetFolder(string title, string directory, Action<string> chosen) =>
        new(LevelFileDialog.Purpose.Folder, title, directory, "", "json", chosen);

    /// <summary>Returns the names of the files in a folder, sorted.</summary>
    public static string[] List(string folder, string extension = "json")
    {
        string[] names = Array.ConvertAll(Directory.GetFiles(folder, "*." + extension), file => Path.GetFileName(file));
        Array.Sort(names, StringComparer.Ordinal);
        return names;
    }

    public static ZEraseMapData Read(string path) => ZEraseMapData.Parse(File.ReadAllText(path), Path.GetFileName(path));

    /// <summary>Writes a level file. If that fails, or if the level has not changed, the old file is kept.</summary>
    /// <param name="keepsBackup">True to keep the old content in a file with the suffix ".bak".</param>
    public static void Write(string path, ZEraseMapData level, bool keepsBackup = false)
    {
        try
        {
            var (text, encoding) = (LevelText.Write(level), Encoding.UTF8);
            if (File.Exists(path))
            {
                byte[] old = File.ReadAllBytes(path);
                if (!old.AsSpan().StartsWith(encoding.Preamble)) encoding = _withoutMark;
                if (TryRead(path) is { } before) text = LevelText.Write(level, before);
                if (old.AsSpan().SequenceEqual([.. encoding.Preamble, .. encoding.GetBytes(text)])) return;
            }
            WholeFile.Replace(path, next => File.WriteAllText(next, text, encoding), keepsBackup ? path + ".bak" : null);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new IOException($"{path} could not be written: {error.Message}", error);
        }
    }

    private static ZEraseMapData? TryRead(string path)
    {
        try
        {
            return Read(path);
        }
        catch (LevelException)
        {
            return null;
        }
    }
}
