using System;
using System.Collections;
using System.IO;
using Cinderhold;

namespace GameUpdate;

// Unpacks the script package only if its digest is in the resource list, and stores the digest of the unpacked scripts.
public partial class UpdateManager
{
    private const string ScriptRecordName = "HotFixProjectDll.md5";

    private string ScriptRecordFile => Path.Combine(m_updateConfig.verPath, ScriptRecordName);

    /// <summary>
    /// Whether a stored file has exactly the content named in the present version's list, or was unpacked from such a file.
    /// </summary>
    public static bool IsAnnouncedFile(string name, ReadOnlySpan<byte> bytes)
    {
        if (string.IsNullOrEmpty(ClientConfig.UPDATA_DIR)) return false;
        try
        {
            string ver = Path.Combine(ClientConfig.UPDATA_DIR, "ver"), digest = UpdateUtils.CalcMd5(bytes);
            var files = UpdateUtils.ReadFileInfoListFromJson(Path.Combine(ver, RES_LIST_FILE), onlyA: true);
            if (files.TryGetValue(name, out var plain)) return plain.md5 == digest;
            return files.TryGetValue(name + ".gz", out var packed) && ReadScriptRecord(Path.Combine(ver, ScriptRecordName)) == (packed.md5, digest);
        }
        catch (Exception exception)
        {
            OutputLogger.Error($"{name}: cannot be compared with the list: {exception.Message}");
            return false;
        }
    }

    private IEnumerator UnzipHotfixRoutine()
    {
        if (m_updateReturnCode != UpdateReturnCode.Continue) yield break;
        ChangeUpdateStatus(UpdateStatus.UnzipHotfix);
        if (File.Exists(Path.Combine(m_updateConfig.resPath, HOTFIX_ZIP_FILE)))
        {
            var unpacking = BackgroundWork.Run(() =>
            {
                try
                {
                    UnpackScripts();
                }
                finally
                {
                    File.Delete(Path.Combine(m_updateConfig.resPath, HOTFIX_ZIP_FILE));
                }
            });
            yield return unpacking;
            if (unpacking.Error is { } error) Fail(UpdateReturnCode.DecompressHotfixFail, error);
        }
        ChangeUpdateStatus(UpdateStatus.UnzipHotfixFinish);
    }

    private void UnpackScripts()
    {
        string packed = Path.Combine(m_updateConfig.resPath, HOTFIX_ZIP_FILE), scripts = Path.Combine(m_updateConfig.resPath, HOTFIX_DLL_FILE);
        string digest = UpdateUtils.CalcFileMd5(packed);
        // A package that the list does not name belongs to another version.
        if (!UpdateUtils.ReadFileInfoListFromJson(NewList, onlyA: true).TryGetValue(HOTFIX_ZIP_FILE, out var announced)) return;
        if (announced.md5 == "" || announced.md5 != digest)
            throw new InvalidDataException($"{HOTFIX_ZIP_FILE}: expected the digest '{announced.md5}' that the list names, got {digest}");
        UpdateUtils.Decompress(new FileInfo(packed), scripts);
        File.WriteAllText(ScriptRecordFile + ".tmp", $"{digest} {UpdateUtils.CalcFileMd5(scripts)}");
        File.Move(ScriptRecordFile + ".tmp", ScriptRecordFile, overwrite: true);
    }

    /// <summary>Whether the present scripts were unpacked from this package, which then need not be downloaded again.</summary>
    private bool IsScriptUnpacked(string packedDigest) =>
        packedDigest != ""
        && ReadScriptRecord(ScriptRecordFile) == (packedDigest, UpdateUtils.CalcFileMd5(Path.Combine(m_updateConfig.resPath, HOTFIX_DLL_FILE)));

    /// <summary>The digests of the package and of the scripts unpacked from it.</summary>
    private static (string Packed, string Plain) ReadScriptRecord(string file) =>
        File.Exists(file) && File.ReadAllText(file).Split(' ') is [var packed, var plain] ? (packed, plain) : default;
}
