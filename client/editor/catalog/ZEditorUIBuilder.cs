using System;
using System.Collections.Generic;
using System.ComponentModel;
using System.Reflection;
using Cinderhold;

namespace ZMatch3Editor;

/// <summary>The fixed lists of the level editor. The palette is shared; all other lists are created anew for each caller.</summary>
public static partial class ZEditorUIBuilder
{
    public const int LayerMenuGroupCount = 24;

    /// <summary>The prefix of captions that the pages of the palette do not show.</summary>
    public const string ObsoletedKey = "[x]";

    public static Dictionary<ZElementGroup, List<ZTableM3Element.Entry>> ElementProperty { get; private set; } = [];
    public static Dictionary<ZElementGroup, GuiList<ZElementName>> ElementNameMap { get; private set; } = [];
    public static OrderedDictionary<ZElementGroup, string> ElementGroupName { get; private set; } = [];
    public static GuiList<GuiList<ZElementGroup>> LayerMenuGuiList { get; private set; } = [];

    public static void ResetStatic()
    {
        ElementProperty = [];
        ElementNameMap = [];
        ElementGroupName = [];
        LayerMenuGuiList = [];
    }

    /// <summary>Builds the palette of the element table.</summary>
    public static void InitData()
    {
        ResetStatic();
        Register(ZElementGroup.SpecialByEditor);
        foreach (var row in ZTableManager.Instance.GetM3Element.entries)
        {
            Register(row.Group);
            ElementProperty[row.Group].Add(row);
            string caption = GetEnumDescription(row.Id);
            if (!IsObsoleted(caption)) ElementNameMap[row.Group].Add(caption, row.Id);
        }

        foreach (var (group, caption) in ElementGroupName)
        {
            if (LayerMenuGuiList.items is [] or [.., { id.count: LayerMenuGroupCount }])
                LayerMenuGuiList.Add($"分组{LayerMenuGuiList.count + 1}", []);
            LayerMenuGuiList.items[^1].id.Add(caption, group);
        }
    }

    public static string GetEnumDescription(Enum value) =>
        value.GetType().GetField(value.ToString())?.GetCustomAttribute<DescriptionAttribute>()?.Description ?? value.ToString();

    public static GuiList<ZElementName>? BuildElementName(ZElementGroup group) => ElementNameMap.GetValueOrDefault(group);

    public static GuiList<GuiList<ZElementGroup>> BuildLayerMenuGuiList() => LayerMenuGuiList;

    /// <summary>Returns the groups that the pages do not show although levels use them: ropes, worm holes, jam and others.</summary>
    public static GuiList<ZElementGroup> BuildMoreGroups()
    {
        var page = new GuiList<ZElementGroup>();
        foreach (var group in ElementNameMap.Keys)
            // The body of a rope uses the panel of its head; the other two groups are created only by battles.
            if (!ElementGroupName.ContainsKey(group)
                && group is not (ZElementGroup.ROPE_BODY or ZElementGroup.KeyHolderCrush or ZElementGroup.Occupy))
                page.Add(GetEnumDescription(group)[ObsoletedKey.Length..], group);
        return page;
    }

    private static void Register(ZElementGroup group)
    {
        if (!ElementProperty.TryAdd(group, [])) return;
        ElementNameMap.Add(group, []);
        string caption = GetEnumDescription(group);
        if (!IsObsoleted(caption)) ElementGroupName.Add(group, caption);
    }

    private static bool IsObsoleted(string caption) => caption.StartsWith(ObsoletedKey, StringComparison.Ordinal);
}
