using System;
using System.Runtime.InteropServices;
using Cinderhold.Engine;
using ShareLibs;

namespace Cinderhold;

/// <summary>Gives access to the phone's clipboard, storage and memory figures, and to its library for binary patches.</summary>
public class NativeCenter : Component
{
    private static NativeCenter? ms_Instance;
    private static PatchEntry? _startPatch;

    private JavaObject? androidClass;
    private JavaObject? androidObj;

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate int PatchEntry(IntPtr argv);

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

    /// <summary>Creates a new file from an old one and a patch. Returns 0 on success.</summary>
    public int PatchFile(string oldFilePath, string patchFilePath, string outPatchFile)
    {
        FileManager.CreateDirectory(PathUtil.GetFilesParentFolder(outPatchFile));
        FileManager.DeleteFile(outPatchFile);
        return StartPatch(["bspatch", oldFilePath, outPatchFile, patchFilePath]);
    }

    private static int StartPatch(string[]? argv)
    {
        _startPatch ??= Marshal.GetDelegateForFunctionPointer<PatchEntry>(NativeLibrary.GetExport(NativeLibrary.Load("libbspatch"), "StartPatch"));
        if (argv == null) return _startPatch(0);

        var texts = Array.ConvertAll(argv, Marshal.StringToCoTaskMemUTF8);
        var array = Marshal.AllocCoTaskMem(IntPtr.Size * (texts.Length + 1));
        try
        {
            Marshal.Copy(texts, 0, array, texts.Length);
            Marshal.WriteIntPtr(array, IntPtr.Size * texts.Length, 0);
            return _startPatch(array);
        }
        finally
        {
            Marshal.FreeCoTaskMem(array);
            foreach (var text in texts) Marshal.FreeCoTaskMem(text);
        }
    }
}
