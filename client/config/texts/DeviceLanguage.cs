/*
 * Turns a culture code into a SystemLanguage: a few codes are mapped by hand, the rest through the
 * culture's English name, and one that matches nothing becomes Unknown, for which Language.Init
 * picks English.
 */
using System;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The language of the operating system, among those that the game knows.</summary>
public static class DeviceLanguage
{
    public static SystemLanguage Current => FromCode(Machine.Current.LanguageCode);

    /// <summary>Converts a code such as "de" or "zh-TW".</summary>
    public static SystemLanguage FromCode(string code)
    {
        string[] parts = code.Split('-', '_');
        switch (parts[0].ToLowerInvariant())
        {
            case "zh":
                // The parts are compared with their case: "zh-Hant-HK" gives traditional Chinese,
                // plain "zh" simplified.
                return Array.Exists(parts, part => part is "Hant" or "TW" or "HK" or "MO")
                    ? SystemLanguage.ChineseTraditional : SystemLanguage.ChineseSimplified;
            case "nb" or "nn":
                return SystemLanguage.Norwegian;
            case "sr" or "hr" or "bs" or "sh":
                return SystemLanguage.SerboCroatian;
        }
        try
        {
            // The region is dropped, so "de-AT" looks up "de" and parses "German".
            return Enum.TryParse(CultureInfo.GetCultureInfo(parts[0]).EnglishName, out SystemLanguage language) ? language : SystemLanguage.Unknown;
        }
        catch (CultureNotFoundException)
        {
            return SystemLanguage.Unknown;
        }
    }
}
