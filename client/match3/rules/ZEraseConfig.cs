namespace Cinderhold;

/// <summary>Holds the tuning of the running battle.</summary>
public static class ZEraseConfig
{
    private static ZSegmentConfig? _config;

    public static ZSegmentConfig segConfig => _config ??= new ZSegmentConfig();

    public static void ResetStatic() => _config = null;
}
