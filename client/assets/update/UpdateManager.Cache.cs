using System;
using System.Collections;
using System.Globalization;
using System.IO;
using Cinderhold;
using Cinderhold.Engine;

namespace GameUpdate;

// Uses the files that were downloaded while the game was running, and then deletes them.
public partial class UpdateManager
{
    /// <summary>The folder of the files that were downloaded for a version. Empty before the update has its folders.</summary>
    private string GetCacheDirName(int assetVersion) => m_updateConfig.rootPath == null
        ? ""
        : Path.Combine(m_updateConfig.rootPath, "cache", assetVersion.ToString(CultureInfo.InvariantCulture));

    /// <summary>Returns a value other than 0 if all files of that version are present.</summary>
    private static int GetResurceCacheFlag(string fileName)
    {
        try
        {
            return fileName != "" && File.Exists(fileName)
                && int.TryParse(File.ReadAllText(fileName), NumberStyles.Integer, CultureInfo.InvariantCulture, out int flag) ? flag : 0;
        }
        catch (Exception exception)
        {
            D.error("{0}", exception.ToString());
            return 0;
        }
    }

    private bool MoveCacheFileToTempPath(int assetVersion, string fileName)
    {
        try
        {
            string folder = GetCacheDirName(assetVersion);
            if (fileName == "" || folder == "" || !File.Exists(Path.Combine(folder, fileName))) return false;
            string target = Path.Combine(m_updateConfig.tmpPath, fileName);
            File.Move(Path.Combine(folder, fileName), target, overwrite: true);
            return File.Exists(target);
        }
        catch (Exception exception)
        {
            Fail(UpdateReturnCode.Fail, exception);
            return false;
        }
    }

    /// <summary>Runs on a worker thread. An exception ends the update with an error.</summary>
    private bool CopyCacheFileToResPath(string cacheDir, string fileName, string fileMD5)
    {
        if (fileName == "" || cacheDir == "" || Folders.Inside(cacheDir, fileName) is not { } cached || !File.Exists(cached)) return false;
        if (fileMD5 != "" && UpdateUtils.CalcFileMd5(cached) != fileMD5)
        {
            File.Delete(cached);
            return false;
        }
        // Copied to a temporary name first, since an incomplete copy must not replace the file.
        string target = Folders.Inside(m_updateConfig.resPath, fileName)!;
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        File.Copy(cached, target + ".tmp", overwrite: true);
        File.Move(target + ".tmp", target, overwrite: true);
        return File.Exists(target);
    }

    private IEnumerator DeleteNoUseResourceRoutine()
    {
        if (m_updateReturnCode != UpdateReturnCode.Continue) yield break;
        ChangeUpdateStatus(UpdateStatus.DeleteNoUseFile);
        string cache = Path.Combine(m_updateConfig.rootPath, "cache");
        yield return BackgroundWork.Run(() =>
        {
            if (Directory.Exists(cache)) Directory.Delete(cache, recursive: true);
        });
        ChangeUpdateStatus(UpdateStatus.DeleteNoUseFileFinish);
    }
}
