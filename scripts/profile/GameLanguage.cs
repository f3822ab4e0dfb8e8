using Cinderhold;
using Cinderhold.Engine;

/// <summary>The choice between the game's two languages.</summary>
public static class GameLanguage
{
    /// <summary>"en" or "zh".</summary>
    public static string Key => Language.currentLanguage == "English" ? "en" : "zh";

    /// <summary>The texts are read at the start, so the game begins anew in the other language.</summary>
    public static void Switch()
    {
        StoredSettings.Set("Language", Key == "en" ? "Chinese" : "English");
        MainReloadManager.ReloadGame();
    }
}
