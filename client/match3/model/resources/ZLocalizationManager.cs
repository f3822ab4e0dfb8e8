using System;
using System.Collections.Generic;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Provides the language, the culture and the font of match-3 texts. The game has no match-3 text files, so text codes are
/// displayed untranslated.
/// </summary>
public sealed class ZLocalizationManager : ZSingleton.Singleton<ZLocalizationManager>
{
    public const string DEFAULT_LANG = "EN";

    private readonly Dictionary<string, CultureInfo> _specificCultures = [];
    private readonly Dictionary<string, int> _langCols = [];
    private readonly Dictionary<string, bool> _langValid = [];
    private string _currentLang = DEFAULT_LANG;
    private CultureInfo _currentCultureInfo = CultureInfo.CurrentCulture;
    private Font? _currentFont;

    /// <summary>Raised when the language has changed, with the new language.</summary>
    public event Action<string>? LanguangeChangeEvent;

    /// <summary>The current language. English replaces unsupported languages.</summary>
    public string CurrentLang
    {
        get => _currentLang;
        set
        {
            _currentLang = IsLanguageSupported(value) ? value : DEFAULT_LANG;
            if (_specificCultures.TryGetValue(value, out var culture) || _specificCultures.TryGetValue(DEFAULT_LANG, out culture))
                _currentCultureInfo = culture;
            UpdateCurrentFont();
            LanguangeChangeEvent?.Invoke(_currentLang);
        }
    }

    public CultureInfo CurrentCulture => _currentCultureInfo;
    public Font? CurrentFont => _currentFont;

    public bool IsLanguageSupported(string code) => _langCols.ContainsKey(code) && _langValid.GetValueOrDefault(code);

    public bool IsLangBundleLoaded(string code) => true;

    public string Translate(string textCode) => "";

    public string Translate<T>(string textCode, T parameter) => Translate(textCode, new object?[] { parameter });

    /// <summary>Returns the text of a code with its parameters inserted, or the code itself when it has no text.</summary>
    public string Translate(string textCode, object?[] parameters)
    {
        string text = Translate(textCode);
        try
        {
            text = string.Format(_currentCultureInfo, text, parameters);
        }
        catch (FormatException)
        {
            // The format is invalid, so the text is returned without parameters.
        }
        return text == "" ? textCode : text;
    }

    private void UpdateCurrentFont()
    {
        string language = ZGameConfig.FontByLanguage.ContainsKey(_currentLang) ? _currentLang : DEFAULT_LANG;
        string name = ZGameConfig.FontByLanguage[language], folder = ZGameConfig.LOCALIZATION_ROOT_PATH;
        _currentFont = LoadFont($"{folder}/common/{name}") ?? LoadFont($"{folder}/{language.ToLowerInvariant()}/{name}") ?? MachineFont();
    }

    private static Font? LoadFont(string path) => ZResourceManager.Instance.CreateSync<Font>(path, false);

    // The font may be missing on some machines.
    private static Font MachineFont() => Font.Reader?.FindInstalled("Arial Black", black: false) is { } face ? new Font(face) : Font.Default;
}
