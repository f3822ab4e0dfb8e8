using System;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3;

/// <summary>Gives the one tuning record of the match-3 battles.</summary>
public sealed class ZEraseConfig : ZSingleton.Singleton<ZEraseConfig>
{
    private static ZSegmentConfig? _config;

    /// <summary>Made from its template on first use, and again when the battle that held it is gone.</summary>
    public static ZSegmentConfig segConfig => _config is { IsDestroyed: false } ? _config : _config = Load();

    /// <summary>The next use reads the template anew.</summary>
    public static void ResetStatic() => _config = null;

    private static ZSegmentConfig Load() => throw new NotImplementedException();
}
