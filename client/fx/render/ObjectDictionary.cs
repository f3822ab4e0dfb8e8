/*
 * Keeps a static cache of icon sets, shared by all instances, so that a sprite can be fetched by
 * set name and icon name without a reference to the component. Init must run first: it fills the
 * set from Objects and then enters it in the cache under m_name.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A set of icons by name. After Init, the set itself is found by its own name.</summary>
public class ObjectDictionary : Component
{
    private static readonly Dictionary<string, ObjectDictionary> IconCache = [];

    public EngineObject[]? Objects;
    public EngineObject? AssetObj;
    public string m_name = "";

    private readonly Dictionary<string, EngineObject> spriteDictionary = [];
    private bool isInit;

    public EngineObject? this[string key] => spriteDictionary.GetValueOrDefault(key);

    public static bool IsLoadAtlas(string icontp) => IconCache.ContainsKey(icontp);

    public static Sprite? GetFromCache(string icontp, string spriteName) =>
        IconCache.TryGetValue(icontp, out var icons) && icons != null ? icons[spriteName] as Sprite : null;

    public static void ResetStatic() => IconCache.Clear();

    public void Init()
    {
        if (isInit && spriteDictionary.Count > 0) return;
        isInit = true;
        if (Objects == null) return;
        spriteDictionary.Clear();
        // Of several icons with the same name, the first one in Objects is kept.
        foreach (var icon in Objects)
            if (icon != null) spriteDictionary.TryAdd(icon.Name, icon);
        // A set that is initialized later under the same name takes the place of the earlier one.
        IconCache[m_name] = this;
    }

    public void Destory()
    {
    }
}
