using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Where the match-3 side keeps its tables and texts, and which font each language is written in.</summary>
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
