using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Loads built-in match-3 assets by path and caches them until the end of the battle.</summary>
public sealed class ZResourceManager : ZSingleton.Singleton<ZResourceManager>
{
    /// <summary>The loaded assets by path; null for a path that has no asset.</summary>
    public static readonly Dictionary<string, EngineObject?> AssetCache = [];

    /// <summary>Returns the asset or a new copy of it. The first request for a path determines the type of the asset.</summary>
    public T? CreateSync<T>(string? path, bool needInstantiate) where T : EngineObject
    {
        if (string.IsNullOrEmpty(path)) return null;
        if (!AssetCache.TryGetValue(path, out var asset)) AssetCache[path] = asset = BuiltInAssets.Load<T>(path);
        return asset is T found && found != null && needInstantiate ? EngineObject.Copy(found) : asset as T;
    }

    /// <summary>Loads an asset and calls the callback before this method returns.</summary>
    public void CreateAsync<T>(string? path, bool needInstantiate, Action<T?>? callback) where T : EngineObject
    {
        var asset = CreateSync<T>(path, needInstantiate);
        callback?.Invoke(asset);
    }

    public static void Release() => AssetCache.Clear();

    public static void ResetStatic() => Release();
}
