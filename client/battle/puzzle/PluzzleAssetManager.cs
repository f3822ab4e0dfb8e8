/*
 * Looks up sprites in icon dictionaries and hands out pooled copies of templates. A sprite request
 * tries the dictionary cache first, then loads the dictionary for that type and registers it under
 * the type's name, which LoadAtlasPrepare can do in advance. Template requests go to PluzzlePool,
 * and UnLoadTemplate returns the copies to it.
 */
using Cinderhold.Engine;
using Hot_Project;

namespace Cinderhold;

/// <summary>Loads icons and templates for the scripts' puzzles.</summary>
public class PluzzleAssetManager : Singleton<PluzzleAssetManager>
{
    private const string IconFolder = "IconObjectDictionary/";

    public Sprite? LoadSpriteItem(IconType type, string name) => LoadSpriteItem(type.ToString(), name);

    public Sprite? LoadSpriteItem(string type, string name)
    {
        if (ObjectDictionary.GetFromCache(type, name) is { } known) return known;
        // A missing template or component gives null without a log entry, whereas LoadAtlasPrepare
        // logs an error for either.
        if (ResourceFacade.instance.LoadTemplate(IconFolder + type, true)?.GetComponent<ObjectDictionary>() is not { } icons) return null;
        Register(icons, type);
        return icons[name] as Sprite;
    }

    public void LoadAtlasPrepare(IconType t)
    {
        string type = t.ToString();
        if (ObjectDictionary.IsLoadAtlas(type)) return;
        if (ResourceFacade.instance.LoadTemplate(IconFolder + type, true) is not { } template) Log.Error("no IconObjectDictionary: " + type);
        else if (template.GetComponent<ObjectDictionary>() is not { } icons) Log.Error("no IconObjectDictionary componemt attached: " + type);
        else Register(icons, type);
    }

    public SceneObject? LoadTemplate(string path) => PluzzlePool.instance.Spawn(path);

    public void UnLoadTemplate(SceneObject? made) => PluzzlePool.instance.UnSpawn(made);

    public void PoolTemplate(string path)
    {
    }

    /// <summary>
    /// Serves only the Skeleton type, where the path "wolf" spawns "skeleton/wolf" from the pool;
    /// every other type gives null.
    /// </summary>
    public T? LoadOneAssetItem<T>(string path, AssetType type) where T : EngineObject =>
        type == AssetType.Skeleton ? LoadTemplate("skeleton/" + path) as T : null;

    public T? LoadOneAssetItemWithPathAndExt<T>(string path) where T : EngineObject => ResourceFacade.instance.LoadTemplate(path, false) as T;

    public T? LoadOneAssetItemWithPathAndExt<T>(string path, string extend) where T : EngineObject => null;

    private static void Register(ObjectDictionary icons, string type)
    {
        icons.m_name = type;
        icons.Init();
    }
}
