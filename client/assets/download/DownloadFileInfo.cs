using System.IO;
using Cinderhold.Engine;

namespace GameUpdate;

/// <summary>A file to download. Its name comes from a list and may contain folders.</summary>
public class DownloadFileInfo(string fileName, string? fileMD5, long fileLength)
{
    private const long Slack = 16 << 20, MostUnknown = 1 << 30;

    public string fileName = fileName;
    /// <summary>The expected MD5 digest; empty for any.</summary>
    public string? fileMD5 = fileMD5;
    /// <summary>The length; negative if it is unknown.</summary>
    public long fileLength = fileLength;
    public string localTempPath = "";
    public string localPath = "";

    /// <summary>The limit for the number of received bytes. The lengths in lists are not exact, but the digests are.</summary>
    internal long MostBytes => fileLength >= 0 ? fileLength * 2 + Slack : MostUnknown;

    internal string GetUrl(string urlRoot) => Join(urlRoot, fileName);

    /// <summary>Sets the path of the file in a folder, and of the temporary file beside it.</summary>
    internal void SettlePaths(string folder)
    {
        localPath = Folders.Inside(folder, fileName) ?? throw new InvalidDataException($"'{fileName}' is no name for a file under {folder}");
        localTempPath = localPath + ".tmp";
        Directory.CreateDirectory(Path.GetDirectoryName(localPath)!);
    }

    /// <summary>Checks the downloaded file and moves it to its place. False if it is not the expected file.</summary>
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
