using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Loads built-in assets of the match-3 side by path and keeps them until the battle is over.</summary>
public sealed class ZResourceManager : ZSingleton.Singleton<ZResourceManager>
{
    /// <summary>Null for what was looked for and is not there.</summary>
    public static readonly Dictionary<string, EngineObject?> AssetCache = [];

    /// <summary>The asset, or a new copy of it. Whoever asks first decides the type that a path has.</summary>
    public T? CreateSync<T>(string? path, bool needInstantiate) where T : EngineObject
    {
        if (string.IsNullOrEmpty(path)) return null;
        if (!AssetCache.TryGetValue(path, out var asset)) AssetCache[path] = asset = BuiltInAssets.Load<T>(path);
        return asset is T found && found != null && needInstantiate ? EngineObject.Copy(found) : asset as T;
    }

    /// <summary>The same, handed to the callback before this returns.</summary>
    public void CreateAsync<T>(string? path, bool needInstantiate, Action<T?>? callback) where T : EngineObject
    {
        var asset = CreateSync<T>(path, needInstantiate);
        callback?.Invoke(asset);
    }

    public static void Release() => AssetCache.Clear();

    public static void ResetStatic() => Release();
}
