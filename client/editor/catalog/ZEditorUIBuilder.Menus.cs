/*
 * Builds the option lists for the panels of single elements, for the boosters and for the authors.
 * Each call returns new lists with new items, so a selection made in one does not show up in
 * another. Where several options share an element, their value or position tells them apart.
 */
using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;
using static Cinderhold.ZElementName;

namespace ZMatch3Editor;

// The options of single elements, the boosters of a trial, and the authors.
public static partial class ZEditorUIBuilder
{
    public static GuiList<ZElementSpecialButton> BuildZElementSpecialButtonMenu() =>
    [
        new("生成点[+]", ZElementSpecialButton.AddCreatePoint), new("生成点[-]", ZElementSpecialButton.DeleteCreatePoint),
        new("收集点[+]", ZElementSpecialButton.AddCollectPoint), new("收集点[-]", ZElementSpecialButton.DeleteCollectPoint),
    ];

    public static GuiList<ZElementName> BuildObjectRainbowCakeMenu() =>
    [
        new("蓝色", NORMAL_A, value: "1"), new("黄色", NORMAL_B, value: "1"), new("白色", NORMAL_C, value: "0"),
        new("绿色", NORMAL_D, value: "1"), new("红色", NORMAL_E, value: "1"),
    ];

    public static GuiList<ZElementName> BuildObjectJamBagMenu() => [new("地毯包1", JAM_BAG1), new("地毯包2", JAM_BAG2), new("地毯包3", JAM_BAG3)];

    /// <summary>
    /// Both sides have the id FLAP, so only the index tells front (0) from back (1).
    /// </summary>
    public static GuiList<ZElementName> BuildFlapMenu() => [new("翻板正面", FLAP), new("翻板反面", FLAP), new("删除", EMPTY)];

    /// <summary>The value of a head is its color.</summary>
    public static GuiList<ZElementName> BuildRopeMenu()
    {
        string[] colors = ["蓝色", "黄色", "白色", "绿色", "红色", "紫色"];
        var menu = new GuiList<ZElementName>();
        // Positions are fixed by this order: 0 to 5 are the first heads, 6 is the body, 7 to 12
        // are the second heads and 13 deletes. Values run from 1 for blue to 6 for purple.
        for (int i = 0; i < colors.Length; i++) menu.Add(colors[i] + "绳头1", ROPE_HEAD1, value: TypedNumber.Of(i + 1));
        menu.Add("绳身", ROPE_BODY);
        for (int i = 0; i < colors.Length; i++) menu.Add(colors[i] + "绳头2", ROPE_HEAD2, value: TypedNumber.Of(i + 1));
        menu.Add("删除", EMPTY);
        return menu;
    }

    public static GuiList<ZElementName> BuildObjectCurtainMenu() => [new("编辑", NULL), new("删除", EMPTY)];

    public static GuiList<ZElementName> BuildObjectColorBoxMenu() =>
        [new("彩色木板1层", COLOR_BOX1), new("彩色木板2层", COLOR_BOX2), new("彩色木板3层", COLOR_BOX3), new("删除", EMPTY)];

    /// <summary>
    /// The ids use the color numbers of the rope menu without 3, white, so an id is not its index
    /// plus 1: green is at index 2 but has id 4.
    /// </summary>
    public static GuiList<int> BuildObjectColorMenu() => [new("蓝色", 1, true), new("黄色", 2), new("绿色", 4), new("红色", 5), new("紫色", 6)];

    /// <summary>
    /// The value alone identifies the color, and its numbering differs from the rope menu: red is 1
    /// here and blue is 4.
    /// </summary>
    public static GuiList<ZElementName> BuildBalloonBoxMenu() =>
    [
        new("红色", BALLOONBOX, value: "1"), new("黄色", BALLOONBOX, value: "2"),
        new("绿色", BALLOONBOX, value: "3"), new("蓝色", BALLOONBOX, value: "4"),
    ];

    public static GuiList<ZElementName> BuildRocketMenu() =>
    [
        new("红色", ROCKET_RED, value: "1"), new("黄色", ROCKET_YELLOW, value: "1"), new("绿色", ROCKET_GREEN, value: "0"),
        new("蓝色", ROCKET_BLUE, value: "1"), new("紫色", ROCKET_PURPLE, value: "1"),
    ];

    public static List<EditPropItemData> BuildPrewarPropsMenu() =>
        [new("火箭", "pre_line_erase", false), new("炸弹", "pre_double_bomb", false), new("彩球", "pre_color_erase", false)];

    public static List<EditPropItemData> BuildWinningPropsMenu() => [.. BuildPrewarPropsMenu(), new("小飞机", "pre_airplane", false)];

    /// <summary>Returns the designers, who are listed in resources/Editor/Authors.txt, one per line.</summary>
    public const string NoAuthor = "Undefined";

    public static GuiList<string> AuthorMenu()
    {
        // Comes first and selected, so the menu has an entry even if the resource is missing or
        // blank.
        GuiList<string> menu = [new(NoAuthor, NoAuthor, true)];
        string designers = BuiltInAssets.Load<TextAsset>("Editor/Authors")?.Text ?? "";
        // Trimming also removes the carriage return of Windows line ends, and blank lines are
        // dropped.
        foreach (string name in designers.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            menu.Add(name, name);
        return menu;
    }
}
