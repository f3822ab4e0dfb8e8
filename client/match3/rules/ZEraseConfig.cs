using System;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3;

/// <summary>Provides the tuning record of the match-3 battles.</summary>
public sealed class ZEraseConfig : ZSingleton.Singleton<ZEraseConfig>
{
    private static ZSegmentConfig? _config;

    /// <summary>The record, created from its template on first use, and again after the battle that owned it was left.</summary>
    public static ZSegmentConfig segConfig => _config is { IsDestroyed: false } ? _config : _config = Load();

    /// <summary>Uses the default values instead of the template, so that recorded battles do not depend on the tuning.</summary>
    public static void UseDefaults() => _config = new SceneObject("SegmentConsts").AddComponent<ZSegmentConfig>();

    public static void ResetStatic() => _config = null;

    private static ZSegmentConfig Load()
    {
        var config = ZResourceManager.Instance.CreateSync<ZSegmentConfig>("Match/SegmentConsts", true) ??
            throw new InvalidOperationException("there is no template 'Match/SegmentConsts'");
        if (MatchManager.Instance != null) config.Transform.SetParent(MatchManager.Instance.Transform);
        return config;
    }
}
