namespace Cinderhold;

/// <summary>What the game runs on.</summary>
public static partial class PlatformManager
{
    private static string? _systemLanguage;

    /// <summary>The name of the device's language.</summary>
    public static string systemLanguage => string.IsNullOrEmpty(_systemLanguage) ? _systemLanguage = DeviceLanguage.Current.ToString() : _systemLanguage;
}
