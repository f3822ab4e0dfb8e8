using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3Editor;

/// <summary>
/// Translates the editor's Chinese captions to English, by resources/Editor/English.txt, and adds pictures to those of elements. A
/// caption is shown in the player's language, with the other one as its note.
/// </summary>
public sealed partial class EditorCaptions
{
    private readonly Dictionary<string, string> _english = [], _help = [];
    private readonly Dictionary<string, GuiContent> _known = [];
    private readonly Dictionary<Enum, Sprite?> _pictures = [];

    /// <summary>The names of elements in the other language, by the names that are shown.</summary>
    private readonly Dictionary<string, string> _otherNames = [];

    public EditorCaptions()
    {
        foreach (string line in (BuiltInAssets.Load<TextAsset>("Editor/English")?.Text ?? "").Split('\n'))
            if (line.Split('\t', StringSplitOptions.TrimEntries) is [var caption, var english, .. var rest])
            {
                _english[caption] = english;
                if (rest is [var help]) _help[caption] = help;
            }
    }

    private static bool IsChinese => Language.currentLanguage.StartsWith("Chinese", StringComparison.Ordinal);

    public GuiContent Of(string caption)
    {
        if (!_known.TryGetValue(caption, out var content)) _known[caption] = content = Pair(caption, EnglishOf(caption));
        return content;
    }

    /// <summary>Returns a caption that is followed by a figure.</summary>
    public GuiContent Of(string caption, string figure) => Pair(caption + figure, $"{English(caption)}: {figure}");

    /// <summary>Returns a content that begins with the player's language.</summary>
    public static GuiContent Pair(string chinese, string? english) =>
        english == null || IsChinese ? new GuiContent(chinese, english)
        : new GuiContent(english, Ascii.IsValid(chinese) ? null : chinese);

    /// <summary>Returns the text in the player's language.</summary>
    public static string InOneLanguage(string chinese, string english) => IsChinese ? chinese : english;

    /// <summary>
    /// Returns the caption of an element, a group or a goal, in the player's language only: the Chinese names are older than the
    /// pictures, and the English ones follow the pictures. Translation and picture are found by the enum value, since several elements
    /// share a Chinese caption.
    /// </summary>
    public GuiContent Of(string caption, Enum thing)
    {
        if (!_pictures.TryGetValue(thing, out var picture)) _pictures[thing] = picture = PictureOf(thing);
        string name = Name(thing);
        _otherNames[IsChinese ? caption : name] = IsChinese ? name : caption;
        return new GuiContent(IsChinese ? caption : name, Picture: picture);
    }

    /// <summary>Returns the English name of an element, a group or a goal.</summary>
    public string Name(Enum thing) => _english.GetValueOrDefault($"{thing.GetType().Name}.{thing}") ?? thing.ToString();

    /// <summary>Returns a caption in English, or the caption itself if there is no translation.</summary>
    public string English(string caption) => EnglishOf(caption) ?? caption;

    /// <summary>
    /// Returns the description of a control. Without one, it returns both names of an element, or else the control's caption, for which
    /// the control itself may be too small.
    /// </summary>
    public string HelpOf(GuiContent control)
    {
        if ((HelpOf(control.Text) ?? HelpOf(control.Note ?? "")) is { } help) return help;
        if (_otherNames.TryGetValue(control.Text, out string? other)) return $"{control.Text} ({other})";
        return EnglishOf(control.Note ?? "") != null ? control.Text : control.Note ?? "";
    }

    private string? HelpOf(string caption) =>
        _help.GetValueOrDefault(caption) ?? _help.GetValueOrDefault(Number().Replace(caption, "{0}"));

    public GuiContent[] Of(IEnumerable<string> captions) => [.. captions.Select(Of)];

    public GuiContent[] OfThings<T>(GuiList<T> list) where T : Enum => [.. list.Select(item => Of(item.name, item.id))];

    private string? EnglishOf(string caption)
    {
        if (_english.TryGetValue(caption.Trim(), out string? english)) return english;
        foreach (Match number in Number().Matches(caption))
            if (_english.TryGetValue(caption.Remove(number.Index, number.Length).Insert(number.Index, "{0}"), out english))
                return english.Replace("{0}", number.Value);
        return null;
    }

    private static Sprite? PictureOf(Enum thing) => EditorLook.Icon(thing.ToString()) ?? thing switch
    {
        ZElementName name => ZEraseManager.Instance.GetElementResource(name),
        ZElementGroup group => PictureOf(ZEditorUIBuilder.ElementProperty[group][0].Id),
        ZLvTarget goal => ZEraseManager.Instance.GetTargetResource(goal),
        _ => null,
    };

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Number();
}
