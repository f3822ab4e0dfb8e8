using System;
using System.IO;
using Cinderhold.Engine;
using ShareLibs;

namespace Cinderhold;

/// <summary>Gives access to the phone's clipboard, storage and memory figures, and applies binary patches.</summary>
public class NativeCenter : Component
{
    private static NativeCenter? ms_Instance;

    private JavaObject? androidClass;
    private JavaObject? androidObj;

    public static NativeCenter? Instance => ms_Instance;
    public static void ResetStatic() => ms_Instance = null;

    private JavaObject Class => androidClass ??= Java.Class("com.android.android.NativeCenter");
    private JavaObject Object => androidObj ??= Class.Call<JavaObject>("GetInstance", "Native");

    protected void OnCreated() => ms_Instance = this;

    public int GetScreenTopMargin() => Object.Call<int>("getScreenTopMargin");
    public int GetScreenBottomMargin() => 0;

    public void CopyContentToClipBoard(string str) => Object.Call("CopyContentToClipBoard", str);
    public string AndroidPasteContentFormClipBoard() => Object.Call<string>("PasteContentFormClipBoard");

    public long GetTotalReservedMemoryLong() => 0;
    public long GetTotalAllocatedMemoryLong() => 0;
    public long GetTotalUnusedReservedMemoryLong() => 0;

    // Storage is measured in megabytes, memory in bytes.
    public long GetAvailableSpace(bool isExternalStorage) => Class.Call<long>("availableSpace", isExternalStorage);
    public long GetTotalSpace(bool isExternalStorage) => Class.Call<long>("totalSpace", isExternalStorage);
    public long GetBusySpace(bool isExternalStorage) => Class.Call<long>("busySpace", isExternalStorage);
    public long GetSystemAvailableMemory() => Object.Call<long>("GetAvailableMemory");
    public long GetAppUsingMemory() => Object.Call<long>("GetAppUsingMemory");

    public long GetLaunchSystemTime() => Environment.TickCount;

    /// <summary>
    /// Creates a new file from an old one and a patch. Returns 0 on success. After a failure, which is logged, there is no new file.
    /// </summary>
    public int PatchFile(string oldFilePath, string patchFilePath, string outPatchFile)
    {
        FileManager.CreateDirectory(PathUtil.GetFilesParentFolder(outPatchFile));
        // A file that is patched in place is still needed, also after a failure.
        if (Path.GetFullPath(outPatchFile) != Path.GetFullPath(oldFilePath)) FileManager.DeleteFile(outPatchFile);
        return StartPatch(["bspatch", oldFilePath, outPatchFile, patchFilePath]);
    }

    /// <summary>Takes the arguments of the command line tool: its name, the old file, the new file and the patch.</summary>
    private static int StartPatch(string[] argv)
    {
        try
        {
            BinaryPatch.Apply(oldFile: argv[1], newFile: argv[2], patchFile: argv[3]);
            return 0;
        }
        catch (Exception failure)
        {
            Log.Error($"{argv[3]}: {failure.Message}");
            return 1;
        }
    }
}
