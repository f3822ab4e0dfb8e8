/*
 * Gives fixed answers to code that asks for the platform or build at run time: only ENGINE_ANDROID
 * is true, so branches that need one of the other settings are not taken.
 */
namespace Cinderhold;

/// <summary>The build settings. The desktop game behaves like the phone version.</summary>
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
