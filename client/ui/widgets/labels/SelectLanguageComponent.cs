using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>An entry in the selection of the game's language.</summary>
public class SelectLanguageComponent : Component
{
    /// <summary>The language key of each <see cref="LanguageInEditor"/>.</summary>
    public static readonly Dictionary<int, string> LanguageKeyMap = new[]
    {
        "all", "zh", "en", "de", "es", "fr", "ja", "nl",
        "it", "kr", "pt", "da", "fi", "nb", "sv", "ru",
        "pl", "tr", "uk", "hr", "cs", "el", "he", "ro",
        "sk", "th", "id", "ms", "ca", "hu", "vi", "ar",
    }.Index().ToDictionary();

    public LanguageInEditor language, lastLanguage;
    public Toggle? selectToggle;
    public Label? languageNameLabel;

    public string LanguageKey => LanguageKeyMap[(int)language];
}
