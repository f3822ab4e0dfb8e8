/*
 * Turns the device's language into a country code, holds the country found for the player's
 * address, and knows which codes have a flag. The language goes through CountryCodes, and the
 * result is cached in systemCountry on first read. The address country is set from outside and
 * feeds only IsEurope and IsAmerica. Both tables are static and can grow at run time, so additions
 * that should influence systemCountry must come before its first read.
 */
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Countries: the one of the device's language, the one of the player's address, and those that have a flag.</summary>
public static class CountryManager
{
    // The code for no country.
    private const string None = "UN";

    /// <summary>
    /// Several languages may share a country: Basque, Catalan and Spanish all give "ES". The entry
    /// for Unknown must stay, because ToCountryCode falls back to it and would throw without it.
    /// </summary>
    private static readonly Dictionary<SystemLanguage, string> CountryCodes = new()
    {
        [SystemLanguage.Afrikaans] = "ZA",
        [SystemLanguage.Arabic] = "SA",
        [SystemLanguage.Basque] = "ES",
        [SystemLanguage.Belarusian] = "BY",
        [SystemLanguage.Bulgarian] = "BG",
        [SystemLanguage.Catalan] = "ES",
        [SystemLanguage.Chinese] = "CN",
        [SystemLanguage.Czech] = "CZ",
        [SystemLanguage.Danish] = "DK",
        [SystemLanguage.Dutch] = "NL",
        [SystemLanguage.English] = "US",
        [SystemLanguage.Estonian] = "EE",
        [SystemLanguage.Faroese] = "FO",
        [SystemLanguage.Finnish] = "FI",
        [SystemLanguage.French] = "FR",
        [SystemLanguage.German] = "DE",
        [SystemLanguage.Greek] = "GR",
        [SystemLanguage.Hebrew] = "IL",
        [SystemLanguage.Hungarian] = "HU",
        [SystemLanguage.Icelandic] = "IS",
        [SystemLanguage.Indonesian] = "ID",
        [SystemLanguage.Italian] = "IT",
        [SystemLanguage.Japanese] = "JP",
        [SystemLanguage.Korean] = "KR",
        [SystemLanguage.Latvian] = "LV",
        [SystemLanguage.Lithuanian] = "LT",
        [SystemLanguage.Norwegian] = "NO",
        [SystemLanguage.Polish] = "PL",
        [SystemLanguage.Portuguese] = "PT",
        [SystemLanguage.Romanian] = "RO",
        [SystemLanguage.Russian] = "RU",
        [SystemLanguage.SerboCroatian] = "RS",
        [SystemLanguage.Slovak] = "SK",
        [SystemLanguage.Slovenian] = "SI",
        [SystemLanguage.Spanish] = "ES",
        [SystemLanguage.Swedish] = "SE",
        [SystemLanguage.Thai] = "TH",
        [SystemLanguage.Turkish] = "TR",
        [SystemLanguage.Ukrainian] = "UA",
        [SystemLanguage.Vietnamese] = "VN",
        [SystemLanguage.ChineseSimplified] = "CN",
        [SystemLanguage.ChineseTraditional] = "HK",
        [SystemLanguage.Unknown] = "US",
    };

    /// <summary>
    /// Not derived from the codes above: "GR" and "IL" are language countries without a flag here.
    /// "UN" is included, so the code for no country has one.
    /// </summary>
    private static readonly List<string> nationFlagLists =
    [
        "AE", "AR", "AT", "AU", "BE", "BR", "CA", "CH", "CL", "CN", "CZ", "DE", "DK", "ES", "FI",
        "FR", "GB", "HU", "ID", "IE", "IN", "IR", "IT", "JP", "KR", "KZ", "MA", "MX", "MY", "NL",
        "NO", "NZ", "PH", "PL", "PT", "RU", "SA", "SE", "SG", "TR", "UA", "UN", "US", "VN", "ZA",
    ];

    private static string? _systemCountry;

    /// <summary>The country of the player's address; null before the look-up.</summary>
    public static string? geoIpcCountry { get; set; }

    /// <summary>
    /// Calculated once and then kept, even if the device's language or the table changes later.
    /// </summary>
    public static string systemCountry => _systemCountry ??= GetDefaultCountry();

    /// <summary>
    /// A fixed selection, independent of the tables above: "NL" and "GB", for example, give false.
    /// Before the look-up the country is null, and both this and IsAmerica are false.
    /// </summary>
    public static bool IsEurope => geoIpcCountry is "DE" or "FR" or "IT" or "CZ" or "DK" or "EE" or "ES" or "FI" or "FO"
        or "GR" or "HU" or "PL" or "PT" or "RO" or "SK" or "SI" or "SE";

    public static bool IsAmerica => geoIpcCountry == "US";

    public static string GetDefaultCountry()
    {
        string code = ToCountryCode(DeviceLanguage.Current);
        // The table as written contains neither value, but AddCountryflag can bring them in.
        // ChineseTraditional therefore returns "HK" unchanged, whereas a language added with "TW"
        // gives "UN".
        return code is "TW" or "" ? None : code;
    }

    /// <summary>
    /// A language without an entry is treated like Unknown and gives "US", so the result is never
    /// null.
    /// </summary>
    public static string ToCountryCode(SystemLanguage language) =>
        CountryCodes.TryGetValue(language, out string? code) ? code : CountryCodes[SystemLanguage.Unknown];

    /// <summary>The codes of countries with a flag. The list is not a copy.</summary>
    public static List<string> GetNationFlagList() => nationFlagLists;

    /// <summary>
    /// The comparison is case-sensitive: "DE" is found, "de" is not.
    /// </summary>
    public static bool IsContainsFlag(string flag) => nationFlagLists.Contains(flag);

    /// <summary>
    /// Does not look for an existing entry, so adding a code twice lists it twice.
    /// </summary>
    public static void AddNationFlag(string flag) => nationFlagLists.Add(flag);

    /// <summary>
    /// Only for languages without an entry: Dictionary.Add throws an ArgumentException if the
    /// language is already present, and it does not replace the code.
    /// </summary>
    public static void AddCountryflag(SystemLanguage newLanguage, string flag) => CountryCodes.Add(newLanguage, flag);
}
