namespace Cinderhold;

/// <summary>What the game was built for: it behaves as on the phone it is also made for.</summary>
public static class MacroDefinition
{
    public static bool ENGINE_EDITOR_WIN => false;
    public static bool ENGINE_EDITOR_OSX => false;
    public static bool ENGINE_ANDROID => true;
    public static bool ENGINE_IOS => false;
    public static bool ENGINE_EDITOR => false;
    public static bool DOWNLOAD_AB => false;
    public static bool RES_FROM_AB => false;
    public static bool LUA_FROM_AB => false;
    public static bool USE_HOTFIX_DLL => false;
    public static bool DEBUG => false;
}
