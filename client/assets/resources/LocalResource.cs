using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold;
using Cinderhold.Engine;

namespace ZAD.Framework.Resources;

/// <summary>A resource in the folders of the project. These do not exist on a player's device, where loading never ends.</summary>
public class LocalResource : Resource
{
    private static readonly Dictionary<string, string> getterPath = [];
    private static readonly string[] arrTextureExt = [".png", ".jpg", ".tex"];
    private static readonly string[] _folders =
        ["Assets/BundleResources/Bundle_A", "Assets/BundleResources/Bundle_C", "Assets/UnpackResources", "Assets/Scripts"];

    public LocalResource() => StorageType = ResourceStorageType.Local;

    public LocalResource(string name, ResourceType type) : base(name, type) => StorageType = ResourceStorageType.Local;

    /// <summary>The possible extensions of textures in the project.</summary>
    public static IReadOnlyList<string> TextureExtensions => arrTextureExt;

    public static void ResetStatic() => getterPath.Clear();

    /// <summary>Finds a file of the project by name; empty if there is none.</summary>
    public static string FileNameToAssetDataPath(string fileName)
    {
        if (getterPath.TryGetValue(fileName, out string? known)) return known;
        string name = Path.GetFileName(fileName), project = Folders.Packaged.Replace('\\', '/');
        string? found = name == "" ? null : _folders.Select(folder => Path.Combine(project, folder["Assets/".Length..])).Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            .FirstOrDefault(file => Path.GetFileName(file).Equals(name, StringComparison.OrdinalIgnoreCase));
        if (found == null) return "";
        return getterPath[fileName] = "Assets/" + found.Replace('\\', '/').Replace(project, "").TrimStart('/');
    }

    public void OnResourceRequestCompleted(object? operation) => OnAsyncLoadComplete(Asset);

    /// <summary>The path in the project. On a player's device there is no such file.</summary>
    public string GetAssetPath()
    {
        string extension = GetFileExtension(ResType);
        string? folder = ResourceFacade.instance.GetResPathfromResList(Name, extension);
        if (ResType == ResourceType.AudioClip) folder += Name.Contains("audio_sound_amb_3d_zombies_idle") ? "/UnKnow/Audios" : "/Audios";
        return "Assets/BundleResources/" + folder + "/" + Name + extension;
    }

    public EngineObject? GetAsset() => null;

    protected override void OnUnload()
    {
        // Templates cannot be unloaded individually.
        if (Asset != null && ResType != ResourceType.Template) BuiltInAssets.Unload(Asset!);
        Asset = null;
    }
}

public class LocalResourceFactory() : ResourceFactory(isCached: true)
{
    protected override Resource CreateImpl() => new LocalResource();
    protected override Resource CreateImpl(string name, ResourceType type) => new LocalResource(name, type);
}
