using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using ZAD.Framework.Resources;

namespace Cinderhold;

/// <summary>
/// The one way by which the game and its scripts load assets and give them back. Whatever it hands out goes back through
/// <see cref="Unload(EngineObject)"/> or <see cref="Destroy(EngineObject)"/>, which returns what its load took.
/// </summary>
public partial class ResourceFacade : IDisposable
{
    public delegate bool FilterAssetDeleagate(string assetId);

    /// <summary>The folder of all templates.</summary>
    public const string TEMPLATE_PATH = "Prefabs/";

    private static ResourceFacade? _instance;

    /// <summary>For the scripts; the game itself never asks it.</summary>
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

    /// <summary>A new copy of a template, or the template itself.</summary>
    public SceneObject? LoadTemplate(string localPath, bool prewarm)
    {
        var resource = Load(TEMPLATE_PATH + localPath, ResourceType.Template);
        return resource.Asset is not SceneObject template ? null : prewarm ? template : CreateObject(resource) as SceneObject;
    }

    public SceneObject? LoadTemplateWithoutInstantiate(string localPath) => Load(TEMPLATE_PATH + localPath, ResourceType.Template).Asset as SceneObject;

    /// <summary>A component of a new copy of a template.</summary>
    public Component? LoadComponent(string localPath, Type componentType) => LoadTemplate(localPath, false)?.GetComponent(componentType);

    public LightProbes? LoadLightProbes(string localPath) => Load(localPath, ResourceType.Other).Asset as LightProbes;
    public Texture2D? LoadTexture2D(string localPath) => Load(localPath, ResourceType.Texture).Asset as Texture2D;
    public TextAsset? LoadTextAsset(string localPath) => Load(localPath, ResourceType.TextAsset).Asset as TextAsset;
    public Material? LoadMaterial(string localPath) => Load(localPath, ResourceType.Material).Asset as Material;

    /// <summary>Whether it is loaded now.</summary>
    public bool HasObject(string localPath, ResourceType type, string prefix) => ResourceManager.Instance.Exists(Resource.KeyOf(prefix + localPath));
    public bool HasTemplate(string localPath) => HasObject(localPath, ResourceType.Template, TEMPLATE_PATH);

    /// <summary>Gives back the memory of what nothing refers to.</summary>
    public static void GC(bool clearPrewarmResources) => System.GC.Collect();

    /// <summary>A template stays until all that it was loaded for went back.</summary>
    public void UnloadPrewarmedTemplate(string path)
    {
    }

    /// <summary>A developer's tool; the released game records nothing.</summary>
    public static void StartRecordSceneObjects()
    {
    }

    /// <summary>A developer's tool; the released game records nothing.</summary>
    public static void StopRecordSceneObjects()
    {
    }

    /// <summary>Nothing is to be done between frames.</summary>
    public void Tick()
    {
    }

    /// <summary>What was loaded stays with those who use it.</summary>
    public void Dispose() => System.GC.SuppressFinalize(this);

    private Resource Load(string path, ResourceType type)
    {
        var resource = ResourceManager.Instance.Load(path, type, ResourceStorageType.Auto);
        RecordResourceRef(resource, resource.Asset);
        return resource;
    }
}
