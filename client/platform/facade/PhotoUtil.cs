using System;
using System.IO;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Asks the phone for a photo from its camera or gallery, and returns the file of the cropped picture.</summary>
public static class PhotoUtil
{
    public const string CAMERA_PERMISSION = "android.permission.CAMERA";
    public const string READ_EXTERNAL_STORAGE_PERMISSION = "android.permission.READ_EXTERNAL_STORAGE";
    public const int CAMERA_REQUEST_CODE = 1;
    public const int READ_EXTERNAL_STORAGE_REQUEST_CODE = 2;

    private const string JavaClass = "com.korvane.bastide.photo.PhotoUtil", ReceiverName = "[Temp]PhotoResultHandler";

    private static PhotoResultHandler? _handler;
    private static Action<byte[]?>? _callback;
    private static bool _hasInit;
    private static PhotoContext? _pendingPhotoContext;

    /// <summary>A request that waits for the player's permission.</summary>
    public class PhotoContext
    {
        public string type = "";
        public int width;
        public int height;
        public string callbackGo = "";
    }

    public static void Initialize()
    {
        if (_hasInit) return;
        if (Java.CurrentActivity is not { } activity)
        {
            Log.Error("currentActivity is null");
            return;
        }
        using var photos = Java.Class(JavaClass);
        photos.Call("Initialize", activity);
        _hasInit = true;
    }

    public static void TakePhotoAndCrop(int width, int height, Action<byte[]?>? callback) =>
        Request("TakePhoto", CAMERA_PERMISSION, CAMERA_REQUEST_CODE, "uploadAvatar007", width, height, callback);

    public static void PickPhotoAndCrop(int width, int height, Action<byte[]?>? callback)
    {
        Log.Info("PickPhotoAndCrop");
        Request("PickPhoto", READ_EXTERNAL_STORAGE_PERMISSION, READ_EXTERNAL_STORAGE_REQUEST_CODE, "uploadAvatar008", width, height, callback);
    }

    /// <summary>Continues the request that waits for a permission. Scripts call it when the player has granted the permission.</summary>
    public static void OnGetPermission(int requestCode)
    {
        if (_pendingPhotoContext is not { } pending) return;
        _pendingPhotoContext = null;
        if (requestCode == READ_EXTERNAL_STORAGE_REQUEST_CODE) Start("PickPhoto", pending.width, pending.height, pending.callbackGo);
        else if (requestCode == CAMERA_REQUEST_CODE) Start("TakePhoto", pending.width, pending.height, pending.callbackGo);
    }

    public static Texture2D ParseBytesToTexture2D(int width, int height, byte[] bytes)
    {
        var texture = new Texture2D(width, height, TextureFormat.Rgba32);
        texture.LoadImage(bytes);
        return texture;
    }

    public static Texture2D? CalculateScaleTexture(Texture2D? src, int dstWidth, int dstHeight)
    {
        if (src == null) return null;
        var scaled = new Texture2D(dstWidth, dstHeight, src.Format, false);
        for (int y = 0; y < dstHeight; y++)
            for (int x = 0; x < dstWidth; x++)
                scaled.SetPixel(x, y, src.GetPixelBilinear((float)x / dstWidth, (float)y / dstHeight));
        return scaled;
    }

    private static void Request(string type, string permission, int code, string contentKey, int width, int height, Action<byte[]?>? callback)
    {
        Initialize();
        _callback = callback;
        DropReceiver(); // an earlier request may still wait for its answer
        _handler = new SceneObject(ReceiverName).AddComponent<PhotoResultHandler>();
        _handler.onReceivedMessage = OnReceivedMessage;
        if (AndroidUtil.HasPermission(permission))
        {
            Log.Info("HasPermission " + permission);
            Start(type, width, height, ReceiverName);
            return;
        }
        Log.Info("TryRequestPermission " + permission);
        _pendingPhotoContext = new PhotoContext { type = type, width = width, height = height, callbackGo = ReceiverName };
        AndroidUtil.TryRequestPermission(permission, code, null, Language.GetContent(contentKey), Language.GetContent("collect008"));
    }

    private static void Start(string method, int width, int height, string receiver)
    {
        using var photos = Java.Class(JavaClass);
        photos.Call(method, width, height, Folders.Persistent, "temp.png", receiver, "message");
    }

    private static void OnReceivedMessage(bool success, string msg)
    {
        // Templates can send the answer too, and the bytes go to a script.
        bool exists = ScriptReach.MayRead(msg) && File.Exists(msg);
        Log.Info($"OnReceivedMessage: {success} msg {msg} isExist {exists}");
        DropReceiver();
        if (!success) Log.Error($"Camera error: {success} {exists} {msg}");
        var bytes = success && exists ? File.ReadAllBytes(msg) : null;
        var callback = _callback;
        _callback = null;
        callback?.Invoke(bytes);
    }

    private static void DropReceiver()
    {
        if (_handler != null)
        {
            _handler.onReceivedMessage = null;
            _handler.SceneObject.Destroy();
        }
        _handler = null;
    }
}

/// <summary>Receives the answer of the phone's photo class: the path of the picture, or an error.</summary>
public class PhotoResultHandler : Component
{
    public Action<bool, string>? onReceivedMessage;

    public void message(string path) => onReceivedMessage?.Invoke(!path.StartsWith("Error:", StringComparison.Ordinal), path);
}

/// <summary>A second photo interface for scripts. Its calls do nothing.</summary>
public static class brindlePhotoUtil
{
    public static void TakePhotoAndCrop(int serverId) { }
    public static void PickPhotoAndCrop(int serverId) { }

    public class VJXPictureUploadCallbckImpl : Plugins.VJXPictureSDK.VJXPictureUploadCallbck
    {
        public void onPictureUploadResult(string picturePath, string pictureUrl, int code, string message) { }
    }
}
