using System;
using System.Collections.Generic;
using System.Linq;
using System.Text.RegularExpressions;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3Editor;

/// <summary>
/// Translates the editor's Chinese captions to English, by resources/Editor/English.txt, and adds pictures to those of elements.
/// </summary>
public sealed partial class EditorCaptions
{
    private readonly Dictionary<string, string> _english = [], _help = [];
    private readonly Dictionary<string, GuiContent> _known = [];
    private readonly Dictionary<Enum, GuiContent> _things = [];

    public EditorCaptions()
    {
        foreach (string line in (BuiltInAssets.Load<TextAsset>("Editor/English")?.Text ?? "").Split('\n'))
            if (line.Split('\t', StringSplitOptions.TrimEntries) is [var caption, var english, .. var rest])
            {
                _english[caption] = english;
                if (rest is [var help]) _help[caption] = help;
            }
    }

    public GuiContent Of(string caption)
    {
        if (!_known.TryGetValue(caption, out var content)) _known[caption] = content = new GuiContent(caption, EnglishOf(caption));
        return content;
    }

    /// <summary>
    /// Returns the caption of an element, a group or a goal. Translation and picture are found by the enum value, since several
    /// elements share a Chinese caption.
    /// </summary>
    public GuiContent Of(string caption, Enum thing)
    {
        if (!_things.TryGetValue(thing, out var content))
            _things[thing] = content = new GuiContent("", _english.GetValueOrDefault($"{thing.GetType().Name}.{thing}"), PictureOf(thing));
        return content with { Text = caption };
    }

    /// <summary>Returns the English name of an element, a group or a goal.</summary>
    public string Name(Enum thing) => Of("", thing).Note ?? thing.ToString();

    /// <summary>
    /// Returns the description of a control; without one its English caption, for which the control itself may be too small.
    /// </summary>
    public string HelpOf(GuiContent control) =>
        _help.GetValueOrDefault(control.Text) ?? _help.GetValueOrDefault(Number().Replace(control.Text, "{0}")) ?? control.Note ?? "";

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
