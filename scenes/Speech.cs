using System.IO;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Texts for scenes, in the language that they ask for.</summary>
internal static class Speech
{
    public static string Folder => Path.Combine(Folders.Packaged, "Config", "Common");

    /// <summary>Reads the packed texts of a language and tells all labels.</summary>
    public static void Use(string language)
    {
        // Chosen in a folder of its own: a scene must not change the player's game.
        string home = Folders.Persistent;
        var aside = Directory.CreateTempSubdirectory("cinderhold-");
        Folders.Persistent = aside.FullName;
        StoredSettings.Set("Language", language);
        Language.Init();
        Folders.Persistent = home;
        aside.Delete(recursive: true);

        Language.SetLocale(File.ReadAllBytes(Path.Combine(Folder, $"Locale_{language}.bytes")));
        MessageDispatcher.Send("MSG_LANGUAGE_CHANGE");
    }
}
