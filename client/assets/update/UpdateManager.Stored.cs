using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using Cinderhold.Engine;

namespace GameUpdate;

// Checks the stored files at each start. A damaged file counts as missing and is downloaded again.
public partial class UpdateManager
{
    private IEnumerator CheckStoredFilesRoutine()
    {
        if (m_updateReturnCode != UpdateReturnCode.Continue) yield break;
        var checking = BackgroundWork.Run(CheckStoredFiles);
        yield return checking;
        if (checking.Error is { } error) m_exceptionHandler?.Invoke(error);
    }

    private void CheckStoredFiles()
    {
        string list = Path.Combine(m_updateConfig.verPath, RES_LIST_FILE);
        DeleteUnreadableList(list + ".bak");
        bool isWhole = !DeleteUnreadableList(list) && (File.Exists(list) || m_updateConfig.curVersion <= m_updateConfig.baseVersion);

        // An interrupted update continues with the files that it has already stored, and checks them against its own list.
        if (IsUnfinished && m_resVerInfo.resVersion >= m_updateConfig.curVersion) return;
        foreach (var (name, _) in FilesOutOfPlace(list))
        {
            LogToFile($"[CheckStoredFiles]{name} is missing or damaged");
            // If no server has the file any more, the packaged one is used.
            if (Folders.Inside(m_updateConfig.resPath, name) is { } path) DeleteFile(path);
            if (name == HOTFIX_ZIP_FILE) DeleteFile(Path.Combine(m_updateConfig.resPath, HOTFIX_DLL_FILE));
            isWhole = false;
        }
        if (!isWhole) File.WriteAllText(UnfinishedMark, "");
    }

    /// <returns>True if the file existed and was not a valid list.</returns>
    internal static bool DeleteUnreadableList(string path)
    {
        if (!File.Exists(path)) return false;
        try
        {
            if (Cinderhold.ResList.Parse(File.ReadAllText(path)) != null) return false;
        }
        catch (System.Text.Json.JsonException fault)
        {
            Log.Warning($"{path}: expected a list of files, got: {fault.Message}");
        }
        File.Delete(path);
        return true;
    }

    /// <summary>
    /// The files of a list for which the game would use another content. Stored files take precedence over packaged ones.
    /// </summary>
    private Dictionary<string, ResFileInfo> FilesOutOfPlace(string list)
    {
        var files = UpdateUtils.ReadFileInfoListFromJson(list, onlyA: true);
        if (files.Count == 0) return files;
        var packaged = UpdateUtils.ReadFileInfoListFromJson(Path.Combine(Folders.Packaged, PackagedList), onlyA: true);
        var wrong = new Dictionary<string, ResFileInfo>();
        foreach (var (name, file) in files)
        {
            if (file.md5 == "" || Folders.Inside(m_updateConfig.resPath, name) is not { } path) continue;
            bool isRight = File.Exists(path) ? UpdateUtils.CalcFileMd5(path) == file.md5
                : name == HOTFIX_ZIP_FILE && File.Exists(Path.Combine(m_updateConfig.resPath, HOTFIX_DLL_FILE)) ? IsScriptUnpacked(file.md5)
                : packaged.TryGetValue(name, out var original) && original.md5 == file.md5;
            if (!isRight) wrong.Add(name, file);
        }
        return wrong;
    }
}
