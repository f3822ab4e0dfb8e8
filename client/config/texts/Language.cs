using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Linq;
using System.Text.RegularExpressions;
using Cinderhold.Engine;
using Selvane.Config;

namespace Cinderhold;

/// <summary>All texts of the game by key, in the player's language.</summary>
public static partial class Language
{
    private const string Fallback = "English";

    private static readonly Dictionary<string, string> _langShotNames = new()
    {
        ["Afrikaans"] = "af",
        ["Arabic"] = "ar",
        ["Bulgarian"] = "bg",
        ["Basque"] = "es",
        ["Catalan"] = "ca",
        ["Czech"] = "cs",
        ["Danish"] = "da",
        ["German"] = "de",
        ["Greek"] = "el",
        ["English"] = "en",
        ["Spanish"] = "es",
        ["Estonian"] = "et",
        ["Finnish"] = "fi",
        ["French"] = "fr",
        ["Hebrew"] = "he",
        ["Hungarian"] = "hu",
        ["Indonesian"] = "id",
        ["Italian"] = "it",
        ["Japanese"] = "ja",
        ["Korean"] = "ko",
        ["Lithuanian"] = "lt",
        ["Latvian"] = "lv",
        ["Norwegian"] = "nb",
        ["Dutch"] = "nl",
        ["Polish"] = "pl",
        ["Portuguese"] = "pt",
        ["Romanian"] = "ro",
        ["Russian"] = "ru",
        ["Slovak"] = "sk",
        ["Slovenian"] = "sl",
        ["Swedish"] = "sv",
        ["Thai"] = "th",
        ["Turkish"] = "tr",
        ["Ukrainian"] = "uk",
        ["Vietnamese"] = "vi",
        ["ChineseSimplified"] = "zh-CN",
        ["ChineseTraditional"] = "zh-Hant",
        ["Chinese"] = "zh",
    };

    private static readonly Dictionary<string, string> _needProcessKeyCacheDic = [];
    private static Dictionary<string, string>? _languageDic;
    private static string _currentLanguage = Fallback;
    private static string? _useLocalLanguage;

    public static string currentLanguage => _currentLanguage;

    [GeneratedRegex("^@.*@$")]
    private static partial Regex _keyPatternReg { get; }

    [GeneratedRegex("^langStr_")]
    private static partial Regex _languageString { get; }

    /// <summary>Selects the player's language, or else that of the device.</summary>
    public static void Init()
    {
        var device = DeviceLanguage.Current;
        string name = device == SystemLanguage.Unknown ? Fallback : device.ToString();

        // "Chinese" means simplified Chinese. Only traditional Chinese has a separate name.
        if (name.Contains("Chinese") && !name.Contains("Traditional")) name = "Chinese";
        // The name becomes part of a file name, and scripts can change the setting.
        string chosen = StoredSettings.GetText("Language");
        _currentLanguage = chosen != "" && chosen.All(char.IsLetter) ? chosen : name;
    }

    /// <summary>Loads the texts of the current language, or the English ones if the file lacks it.</summary>
    public static void SetLocale(byte[]? localeRaw)
    {
        _needProcessKeyCacheDic.Clear();
        if (localeRaw == null) _languageDic = [];
        else (_useLocalLanguage, _languageDic) = ConfigFormatter.DeserializeLocale(localeRaw, _currentLanguage, Fallback);
    }

    /// <summary>Returns the text of a key, or the key itself if there is no text.</summary>
    [return: NotNullIfNotNull(nameof(key))]
    public static string? GetContent(string? key) =>
        key != null && _languageDic != null && _languageDic.TryGetValue(key, out string? text) ? text : key;

    public static string GetContent(string key, string? arg0)
    {
        string text = GetContent(key);
        try
        {
            return string.Format(text, arg0);
        }
        catch (FormatException fault)
        {
            D.error("语言表配置错误, key:" + key + " content:" + text + " arg0:" + arg0 + " " + fault.Message + " " + fault.StackTrace);
            return text;
        }
    }

    public static string GetContent(string key, string? arg0, string? arg1) => string.Format(GetContent(key), arg0, arg1);

    public static string GetContent(string key, string? arg0, string? arg1, string? arg2) =>
        string.Format(GetContent(key), arg0, arg1, arg2);

    public static string GetContent(string key, string?[] args) => string.Format(GetContent(key), args);

    public static string GetContent(string key, List<string> args) => string.Format(GetContent(key), args.ToArray());

    public static bool HasContent(string? key) => key != null && _languageDic != null && _languageDic.ContainsKey(key);

    /// <summary>Whether a text has the form @key@.</summary>
    public static bool IsKeyPattern(string text) => _keyPatternReg.IsMatch(text);

    public static bool IsLanguageString(string? text) => text != null && _languageString.IsMatch(text);

    /// <summary>Replaces @key@ by the text of the key, and @one,two@ by both texts. Other texts are returned as they are.</summary>
    public static string GetProcessedText(string? text, bool withoutCheck = false)
    {
        if (string.IsNullOrEmpty(text)) return "";
        if (_needProcessKeyCacheDic.TryGetValue(text, out string? known)) return known;
        string result = withoutCheck || IsKeyPattern(text) ? TranslateKeys(text[1..^1]) : text;
        _needProcessKeyCacheDic.Add(text, result);
        return result;
    }

    public static string GetSystemLanguageTranslationCode() => _langShotNames.GetValueOrDefault(PlatformManager.systemLanguage ?? "", "en");

    /// <summary>The language code for translating chat messages. It follows the loaded texts, not the setting.</summary>
    public static string GetCurrentLanguageTranslationCode()
    {
        string name = string.IsNullOrEmpty(_useLocalLanguage) ? _currentLanguage : _useLocalLanguage;
        return _langShotNames.ContainsValue(name) ? name : _langShotNames.GetValueOrDefault(name, "en");
    }

    /// <summary>The short code of the selected language, or its name if it has no code.</summary>
    public static string GetCurrentLanguageShotName() => _langShotNames.GetValueOrDefault(_currentLanguage, _currentLanguage);

    public static string GetLanguageKeyByLanguage() => _currentLanguage switch
    {
        "English" => "EN",
        "Chinese" => "ZN",
        "ChineseTraditional" => "ZNTW",
        _ => _langShotNames.GetValueOrDefault(_currentLanguage, "EN"),
    };

    public static void ResetStatic()
    {
        _needProcessKeyCacheDic.Clear();
        _languageDic = null;
        _useLocalLanguage = null;
    }

    private static string TranslateKeys(string keys)
    {
        if (!keys.Contains(',')) return GetContent(keys);
        string result = "";
        foreach (string key in keys.Split(',')) result += (result == "" ? "" : ",") + GetContent(key);
        return result;
    }
}
