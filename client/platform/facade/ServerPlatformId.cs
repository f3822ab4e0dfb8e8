namespace Cinderhold;

/// <summary>The account platforms as the account service numbers them.</summary>
public static class ServerPlatformId
{
    public const int UNKNOWN = 999;
    public const int TOURIST = 11;
    public const int FACEBOOK = 5;
    public const int GOOGLE = 7;
    public const int VESK = 10;
    public const int GAME_CENTER = 6;
    public const int SDK_TOURIST = 12;
}
