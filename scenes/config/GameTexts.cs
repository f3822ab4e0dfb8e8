using System.IO;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>The texts and tables of the game, in the language that a scene wants.</summary>
internal static class GameTexts
{
    /// <summary>What the game does when its player chooses a language: the texts first, then the tables that hold some.</summary>
    public static void Speak(string language)
    {
        // Chosen in a folder of its own: the scene must not change the player's game.
        string home = Folders.Persistent;
        var aside = Directory.CreateTempSubdirectory("cinderhold-");
        Folders.Persistent = aside.FullName;
        StoredSettings.Set("Language", language);
        Language.Init();
        Folders.Persistent = home;
        aside.Delete(recursive: true);

        string folder = Path.Combine(Folders.Packaged, "Config", "Common");
        Language.SetLocale(File.ReadAllBytes(Path.Combine(folder, $"Locale_{language}.bytes")));
        MetaManager.StartParseMeta(File.ReadAllBytes(Path.Combine(folder, "meta_Main.bytes")));
        MessageDispatcher.Send("MSG_LANGUAGE_CHANGE");
    }

    public static void Forget()
    {
        Language.ResetStatic();
        MetaManager.ResetStatic();
    }
}
