using System;
using System.IO;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Tells the platform of the game, the folders of its files, and the kind of build.</summary>
public static class PlatformManager
{
    private static IPlatform? platform;
    private static PlatformType _platformType = PlatformType.Non;
    /// <summary>The folder of packaged bundles.</summary>
    public static string? streamingDetailPath;
    /// <summary>The folder of downloaded bundles, which replace the packaged ones.</summary>
    public static string? persisDetailPath;
    public static string? streamingWWWPath;
    private static string? _systemLanguage;

    /// <summary>The platform is Android on a desktop too, because the servers and the bundles are made for it.</summary>
    public static PlatformType platformType
    {
        get
        {
            if (_platformType == PlatformType.Non && MacroDefinition.ENGINE_ANDROID) _platformType = PlatformType.Android;
            return _platformType;
        }
    }

    public static void Init()
    {
        platform ??= platformType switch
        {
            PlatformType.WindowsEditor or PlatformType.OSXEditor => new EditorPlatform(),
            PlatformType.IOS => new IOSPlatform(),
            PlatformType.Android => new AndroidPlatform(),
            _ => null,
        };
        if (platform == null)
        {
            Log.Error("PlatformManager - Platform Init Failed!");
            return;
        }
        platform.Init();
        streamingDetailPath = streamingAssetsPath + "/Bundles/";
        persisDetailPath = persistentDataPath + "/update/res/";
        streamingWWWPath = streamingAssetsWWWPath + "/";
    }

    public static string persistentDataPath => platform?.persistentDataPath ?? "";
    public static string streamingAssetsPath => platform!.streamingAssetsPath;
    public static string streamingAssetsWWWPath => platform!.streamingAssetsWWWPath;

    /// <summary>The name of the device's language. The SDK is asked again until it gives an answer.</summary>
    public static string systemLanguage
    {
        get
        {
            if (string.IsNullOrEmpty(_systemLanguage)) _systemLanguage = SDKManager.Instance?.GetLanguage() ?? "";
            return _systemLanguage;
        }
    }

    public static bool IsEditor => _platformType is PlatformType.WindowsEditor or PlatformType.OSXEditor;
    public static bool IsBundleModeEditor => IsEditor;
    public static bool IsAndroid => _platformType == PlatformType.Android;
    public static bool IsIOS => _platformType == PlatformType.IOS;

    public static bool IsExtrant => true;
    public static bool IsReleasePackage => true;
    public static bool IsBundleMode => true;
    public static bool IsLoadPackageHotFix => true;
    public static bool IsHotFix => true;
    public static bool IsFaceBook => false;
    public static bool IsOverAll => false;

    public static bool IsDirectoryWritable(string path)
    {
        if (!Directory.Exists(path)) return false;
        try
        {
            string probe = Path.Combine(path, Path.GetRandomFileName());
            File.Create(probe).Dispose();
            File.Delete(probe);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
