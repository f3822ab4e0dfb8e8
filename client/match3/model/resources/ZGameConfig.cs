using System.Collections.Generic;

namespace Cinderhold;

/// <summary>The paths of the match-3 tables and texts, and the font of each language.</summary>
public static class ZGameConfig
{
    public const string TABLE_ROOT_PATH = "Tables";
    public const string LOCALIZATION_ROOT_PATH = "Localize";

    public static readonly Dictionary<string, string> FontByLanguage = new()
    {
        ["EN"] = "Signika-Bold",
        ["DE"] = "Signika-Bold",
        ["FR"] = "Signika-Bold",
        ["IT"] = "Signika-Bold",
        ["JP"] = "DFPOM5",
        ["KR"] = "GodoB",
    };
}
