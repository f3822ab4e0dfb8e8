using System.IO;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Loads the texts for scenes in a given language.</summary>
internal static class Speech
{
    public static string Folder => Path.Combine(Folders.Packaged, "Config", "Common");

    /// <summary>Loads the packed texts of a language and updates all labels.</summary>
    public static void Use(string language)
    {
        // The setting is written to a temporary folder, since a scene must not change the player's language.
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
