using System.IO;
using Cinderhold.Engine;

namespace GameUpdate;

/// <summary>A file to fetch. Its name comes from a list, and may have folders in it.</summary>
public class DownloadFileInfo(string fileName, string? fileMD5, long fileLength)
{
    private const long Slack = 16 << 20, MostUnknown = 1 << 30;

    public string fileName = fileName;
    /// <summary>The digest it must have; empty for any.</summary>
    public string? fileMD5 = fileMD5;
    /// <summary>Negative when it is not known.</summary>
    public long fileLength = fileLength;
    public string localTempPath = "";
    public string localPath = "";

    /// <summary>Where a body ends that does not end by itself. Lengths in lists are not exact, digests are.</summary>
    internal long MostBytes => fileLength >= 0 ? fileLength * 2 + Slack : MostUnknown;

    internal string GetUrl(string urlRoot) => Join(urlRoot, fileName);

    /// <summary>The place under a folder, and a name beside it to write to until the file is whole.</summary>
    internal void SettlePaths(string folder)
    {
        localPath = Folders.Inside(folder, fileName) ?? throw new InvalidDataException($"'{fileName}' is no name for a file under {folder}");
        localTempPath = localPath + ".tmp";
        Directory.CreateDirectory(Path.GetDirectoryName(localPath)!);
    }

    /// <summary>Puts the fetched file into place, whole or not at all. False when it is not the one that was meant.</summary>
    internal bool Place()
    {
        if (!string.IsNullOrEmpty(fileMD5) && fileMD5 != UpdateUtils.CalcFileMd5(localTempPath))
        {
            File.Delete(localTempPath);
            return false;
        }
        File.Move(localTempPath, localPath, overwrite: true);
        return true;
    }

    internal static string Join(string urlRoot, string name) => (urlRoot.TrimEnd('/') + "/" + name).Replace('\\', '/');
}
