using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows the buildings as the game reads them from its packed tables, first in one language and then in the other.</summary>
public sealed class TablesScene : VisualScene
{
    private const int RowHeight = 248;
    private const string Between = "  ·  ";

    private readonly List<Action> _rows = [];
    private UiKit _kit = null!;
    private ScrollView _view = null!;
    private Dictionary<string, int> _levels = [];

    public override string About => "every building with its costs and limits; a touch raises its level, the button changes the language";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("speaks English", () => Speak("English")),
        new("speaks Chinese", () => Speak("Chinese")),
        new("shows level 10", () =>
        {
            Speak("English");
            foreach (string group in BuildingMeta.GetBuildingGroupIdEnumerator()) _levels[group] = BuildingMeta.GetBuildingMaxLevel(group);
            _rows.ForEach(row => row());
        }),
        new("ends", () => _view.SetDragAmount(0, 1, false)),
    ];

    public override void Build()
    {
        _kit = new UiKit();
        Speak("English");
        var frame = _kit.Sprite(_kit.Panel.Transform, "panel", 0, 0, 1048, 1800);
        frame.SetAnchor(_kit.Panel.SceneObject, 16, 16, -16, -72);
        frame.UpdateAnchors();
        var title = _kit.Sprite(frame.Transform, "title-bar", 0, 0, 620, 128, 4);
        title.SetAnchor(frame.SceneObject, 0.5f, -310, 1, -64, 0.5f, 310, 1, 64);
        Follow(UiKit.Label(title.Transform, "", 0, 2, 48, 5), "building_list");

        _view = _kit.List(frame.Transform, 0, 0, 960, 1600, ScrollMovement.Vertical);
        _view.panel.SetAnchor(frame.SceneObject, 32, 200, -32, -84);
        _view.panel.UpdateAnchors();
        _levels = BuildingMeta.GetBuildingGroupIdEnumerator().ToDictionary(group => group, _ => 1);
        int place = 0;
        foreach (string group in _levels.Keys) AddRow(group, -RowHeight * (place++ + 0.5f));
        _view.ResetPosition();

        var switching = _kit.Button(frame.Transform, "", 0, 0, 420, 128, () => Speak(Language.currentLanguage == "English" ? "Chinese" : "English"));
        switching.GetComponent<Widget>()!.SetAnchor(frame.SceneObject, 0.5f, -210, 0, 40, 0.5f, 210, 0, 168);
        Follow(UiKit.Label(switching.Transform, "", 0, 6, 44, 3), "language_other");
    }

    public override void Close()
    {
        Language.ResetStatic();
        MetaManager.ResetStatic();
    }

    private static void Follow(Label label, string key) => label.AddComponent<LanguageString>().LanguageKey = key;

    private void AddRow(string group, float y)
    {
        var row = _kit.Sprite(_view.Transform, "input", 0, y, 960, RowHeight - 12);
        UiKit.MakeTouchable(row);
        row.AddComponent<DragScrollView>();
        var name = Add(row, 72, 36);
        var about = Add(row, 20, 28);
        var costs = Add(row, -28, 28);
        var limits = Add(row, -74, 28);
        about.color = UiKit.Mist;
        about.effectStyle = LabelEffect.None;
        limits.color = UiKit.Mist;
        limits.effectStyle = LabelEffect.None;
        costs.color = UiKit.Glow;

        void Fill()
        {
            var building = BuildingMeta.GetMeta(group, _levels[group])!;
            name.text = Language.GetContent("building_level", building.name, building.levelStr);
            about.text = building.desc ?? "";
            costs.text = Costs(building);
            limits.text = string.Join(Between, Limits(building));
        }

        row.AddComponent<Button>().onClick.Add(new EventDelegate(() =>
        {
            _levels[group] = BuildingMeta.HasMeta(group, _levels[group] + 1) ? _levels[group] + 1 : 1;
            Fill();
        }));
        _rows.Add(Fill);
        Fill();
    }

    private static Label Add(Widget row, float y, int size)
    {
        var label = UiKit.Label(row.Transform, "", -444, y, size, 2, WidgetPivot.Left);
        label.overflowMethod = LabelOverflow.Shrink;
        label.SetDimensions(888, size + 12);
        return label;
    }

    private static string Costs(BuildingMeta building)
    {
        var needs = building.needResourcesMap;
        if (needs.Count == 0) return Language.GetContent("building_free");
        var amounts = needs.KeyList().Select(resource => CommonUtil.GetResourceString(needs[resource]) + " " + Language.GetContent($"resource_{resource}"));
        return string.Join(Between, amounts.Append(TimeUtil.ParseMillisecondToApproximateString(building.upgrade * 1000L)));
    }

    private static IEnumerable<string> Limits(BuildingMeta building)
    {
        if (BuildingMeta.GetMaxBuildLimitFromMeta(building.groupId) is > 0 and var limit)
            yield return Language.GetContent("building_limit", limit.ToString(CultureInfo.InvariantCulture));
        foreach (string group in building.buildingCondition?.KeyList() ?? [])
            yield return Language.GetContent("building_needs", BuildingMeta.GroupMeta.GetMeta(group)!.name,
                building.buildingCondition![group].ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Changes the language as the game does: loads the texts first, then the tables, since some contain texts.</summary>
    private void Speak(string language)
    {
        Speech.Use(language);
        MetaManager.StartParseMeta(File.ReadAllBytes(Path.Combine(Speech.Folder, "meta_Main.bytes")));
        _rows.ForEach(row => row());
    }
}
