using System.IO;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The paths of packaged and stored files.</summary>
public static class PathManager
{
    public const string zipCacheSub = ".cmtemp";
    public const string zipDirectorySub = "_cmtemp";
    private const string _bundle_A = "BundleResources/Bundle_A";
    private const string _bundle_C = "BundleResources/Bundle_C";

    public static string PACKAGE_FILE_SIGN = "cinderhold";
    public static string streamingAssetsPath = Folders.Packaged;
    public static string persistentDataPath = Folders.Persistent;
    public static string StreamingAssetsVersionPath = streamingAssetsPath + "/version.json";
    public static string StreamingAssetsABPath = streamingAssetsPath + "/max";
    public static string StreamingAssetsDepInfoPath = streamingAssetsPath + "/dps.txt";
    public static string StreamingAssetsManifestPath = streamingAssetsPath + "/max/max";
    public static string PersistentDataUnpackLuaPath = "";
    public static string PersistentDataNeedPackLuaPath = "";
    public static string SALocaleLanguage = streamingAssetsPath + "/Config/Common/Locale_{0}.bytes";
    public static string SADllBytesPath = streamingAssetsPath + "/HotFixProject.bytes";
    public static string SADllPDBPath = streamingAssetsPath + "/HotFixProject.pdb";
    public static string SAMetaPath = streamingAssetsPath + "/Config/Common/Meta.bytes";
    public static string SAVersionPath = streamingAssetsPath + "/version.path";
    public static string downLoadABPath = streamingAssetsPath;
    public static string? PDABPath;
    public static string? PDDepInfoPath;
    public static string? PDManifestPath;

    public static string PathBundle_A => _bundle_A;
    public static string PathBundle_C => _bundle_C;
    public static string GetRootDataPath => Directory.CreateDirectory(Folders.Persistent).FullName;

    public static void OnUpdate()
    {
        downLoadABPath = streamingAssetsPath;
        PDABPath = downLoadABPath + "/max/";
        PDDepInfoPath = downLoadABPath + "/dps.txt";
        PDManifestPath = downLoadABPath + "/max/max";
    }

    public static void UpdatePersistentDataUnpackLuaPath(string AppVersion) =>
        PersistentDataUnpackLuaPath = $"{Folders.Persistent}/AB_{AppVersion}/unpack_lua.txt";

    public static void UpdatePersistentDataNeedPackLuaPath(string AppVersion) =>
        PersistentDataNeedPackLuaPath = $"{Folders.Persistent}/AB_{AppVersion}/need_pack_lua.txt";

    public static string GetPersistentDataUnpackLuaPath() => PersistentDataUnpackLuaPath;
    public static string GetPersistentDataNeedPackLuaPath() => PersistentDataNeedPackLuaPath;
    public static string? GetPDDepInfoPath() => PDDepInfoPath;
    public static string GetSADepInfoPath() => StreamingAssetsDepInfoPath;
    public static string? GetPDManifestPath() => PDManifestPath;
    public static string GetSAManifestPath() => StreamingAssetsManifestPath;
    public static string? GetPDABPath() => PDABPath;
    public static string GetSAABPath() => StreamingAssetsABPath;
}
