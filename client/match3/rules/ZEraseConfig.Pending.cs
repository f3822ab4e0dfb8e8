namespace Cinderhold;

/// <summary>The tuning with its own values, until the one that reads its template is here.</summary>
public static class ZEraseConfig
{
    private static ZSegmentConfig? _config;

    public static ZSegmentConfig segConfig => _config ??= new ZSegmentConfig();

    public static void ResetStatic() => _config = null;
}
