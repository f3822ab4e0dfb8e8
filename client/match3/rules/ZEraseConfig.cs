using System;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3;

/// <summary>Gives the one tuning record of the match-3 battles.</summary>
public sealed class ZEraseConfig : ZSingleton.Singleton<ZEraseConfig>
{
    private static ZSegmentConfig? _config;

    /// <summary>Made of its template on first use, and again when it has gone with the battle that held it.</summary>
    public static ZSegmentConfig segConfig => _config is { IsDestroyed: false } ? _config : _config = Load();

    /// <summary>For battles outside the game, which must replay alike however the template is tuned.</summary>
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
