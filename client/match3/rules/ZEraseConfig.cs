using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3;

/// <summary>Gives the one tuning record of the match-3 battles.</summary>
public sealed class ZEraseConfig : ZSingleton.Singleton<ZEraseConfig>
{
    private static ZSegmentConfig? _config;

    /// <summary>Made on first use, and again when it has gone with the battle that held it.</summary>
    public static ZSegmentConfig segConfig => _config is { IsDestroyed: false } ? _config : _config = Make();

    public static void ResetStatic() => _config = null;

    private static ZSegmentConfig Make() => new SceneObject("SegmentConsts").AddComponent<ZSegmentConfig>();
}
