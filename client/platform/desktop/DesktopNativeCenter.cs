using System;
using System.IO;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Clipboard, storage and memory of the machine, under the names of the phone's helper class.</summary>
public sealed class DesktopNativeCenter : JavaObject
{
    private const long Megabyte = 1024 * 1024;

    public DesktopNativeCenter GetInstance(string name) => this;

    public int getScreenTopMargin() => 0;
    public void CopyContentToClipBoard(string text) => Machine.Current.Clipboard = text;
    public string PasteContentFormClipBoard() => Machine.Current.Clipboard;
    public long GetAvailableMemory()
    {
        var memory = GC.GetGCMemoryInfo();
        return memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes;
    }

    public long GetAppUsingMemory() => Environment.WorkingSet;

    public long availableSpace(bool external) => Disk.AvailableFreeSpace / Megabyte;
    public long totalSpace(bool external) => Disk.TotalSize / Megabyte;
    public long busySpace(bool external) => (Disk.TotalSize - Disk.AvailableFreeSpace) / Megabyte;

    private static DriveInfo Disk => new(Folders.Persistent);
}

/// <summary>A desktop has no Play services. The check finds none and shows no error.</summary>
public sealed class DesktopGoogleServices : JavaObject
{
    public void PlayServiceCheck(bool showErrorUI) { }
    public bool PlayServiceCheck2() => false;
}

/// <summary>No keyboard appears on the screen of a desktop: the player types into the field itself.</summary>
public sealed class DesktopKeyboard : JavaObject
{
    public void open() { }
    public void close() { }
    public bool isDone() => false;
    public bool isCanceled() => false;
    public bool isOpen() => false;
    public bool isVisible() => false;
    public string getText() => "";
    public void setText(string text) { }
    public int getKeyboardHeight() => 0;
    public void setInputAndSendBtnLayout(float leftPadding, float inputWidth, float sendWidth, float rightPadding, float inputHeight) { }
}

/// <summary>There is no camera and no gallery, so each request is answered with an error in a later frame.</summary>
public sealed class DesktopPhotos : JavaObject
{
    public void Initialize(JavaObject activity) { }
    public void TakePhoto(int width, int height, string folder, string file, string receiver, string method) => Refuse(receiver, method, "no camera");
    public void PickPhoto(int width, int height, string folder, string file, string receiver, string method) => Refuse(receiver, method, "no gallery");

    private static void Refuse(string receiver, string method, string why) =>
        AnswerLater(() => SceneObject.Find(receiver)?.Send(method, "Error: " + why));
}
