using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using ZAD.Framework.Resources;

namespace Cinderhold;

/// <summary>
/// Loads and releases all assets of the game and its scripts. Every returned object must be given back through
/// <see cref="Unload(EngineObject)"/> or <see cref="Destroy(EngineObject)"/>.
/// </summary>
public partial class ResourceFacade : IDisposable
{
    public delegate bool FilterAssetDeleagate(string assetId);

    /// <summary>The folder of all templates.</summary>
    public const string TEMPLATE_PATH = "Prefabs/";

    private static ResourceFacade? _instance;

    /// <summary>Used by scripts only.</summary>
    public FilterAssetDeleagate? needFilterPreload;

    public static ResourceFacade instance => _instance ??= new ResourceFacade();

    public static void ResetStatic()
    {
        _instance = null;
        _autoUnloadList.Clear();
        ResetLists();
    }

    /// <param name="type">A template is copied, unless <paramref name="prewarm"/> asks for the template itself.</param>
    public EngineObject? LoadObject(string localPath, ResourceType type, string prefix, bool prewarm)
    {
        var resource = Load(prefix + localPath, type);
        return type == ResourceType.Template && !prewarm ? CreateObject(resource) : resource.Asset;
    }

    /// <summary>Loads a template and returns a copy of it, or the template itself.</summary>
    public SceneObject? LoadTemplate(string localPath, bool prewarm)
    {
        var resource = Load(TEMPLATE_PATH + localPath, ResourceType.Template);
        return resource.Asset is not SceneObject template ? null : prewarm ? template : CreateObject(resource) as SceneObject;
    }

    public SceneObject? LoadTemplateWithoutInstantiate(string localPath) => Load(TEMPLATE_PATH + localPath, ResourceType.Template).Asset as SceneObject;

    /// <summary>Returns a component of a new copy of a template.</summary>
    public Component? LoadComponent(string localPath, Type componentType) => LoadTemplate(localPath, false)?.GetComponent(componentType);

    public LightProbes? LoadLightProbes(string localPath) => Load(localPath, ResourceType.Other).Asset as LightProbes;
    public Texture2D? LoadTexture2D(string localPath) => Load(localPath, ResourceType.Texture).Asset as Texture2D;
    public TextAsset? LoadTextAsset(string localPath) => Load(localPath, ResourceType.TextAsset).Asset as TextAsset;
    public Material? LoadMaterial(string localPath) => Load(localPath, ResourceType.Material).Asset as Material;

    /// <summary>Whether the resource is loaded.</summary>
    public bool HasObject(string localPath, ResourceType type, string prefix) => ResourceManager.Instance.Exists(Resource.KeyOf(prefix + localPath));
    public bool HasTemplate(string localPath) => HasObject(localPath, ResourceType.Template, TEMPLATE_PATH);

    /// <summary>Frees the memory of all unused assets.</summary>
    public static void GC(bool clearPrewarmResources) => System.GC.Collect();

    /// <summary>Has no effect, since a template is unloaded as soon as all its references are released.</summary>
    public void UnloadPrewarmedTemplate(string path)
    {
    }

    /// <summary>A function for developers, without effect in the released game.</summary>
    public static void StartRecordSceneObjects()
    {
    }

    /// <summary>A function for developers, without effect in the released game.</summary>
    public static void StopRecordSceneObjects()
    {
    }

    /// <summary>Has no effect, since there is nothing to update.</summary>
    public void Tick()
    {
    }

    /// <summary>Loaded assets are kept for their users.</summary>
    public void Dispose() => System.GC.SuppressFinalize(this);

    private Resource Load(string path, ResourceType type)
    {
        var resource = ResourceManager.Instance.Load(path, type, ResourceStorageType.Auto);
        RecordResourceRef(resource, resource.Asset);
        return resource;
    }
}
