using System.Collections.Generic;
using System.IO;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows texts with placeholders, and how they are filled from the record of a building.</summary>
public sealed class FilledTextsScene : VisualScene
{
    private static readonly string[] _texts =
    [
        "{$name}, level {$level}",
        "{$desc}",
        "Ready in {$upgrade:f1} seconds",
        "Yields {$product:f0} an hour",
        "Opens group {$newBuilding[0].newBuildingGroup}",
        "{$nothing} stays as it is",
    ];

    private readonly List<Label> _filled = [];

    public override string About => "texts with placeholders, filled from the record of a building";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("the hall", () => Fill(BuildingMeta.GroupId.City, 1)),
        new("its next level", () => Fill(BuildingMeta.GroupId.City, 2)),
        new("a farm", () => Fill(BuildingMeta.GroupId.Farm, 3)),
    ];

    public override void Build()
    {
        var kit = new UiKit();
        Speech.Use("English");
        MetaManager.StartParseMeta(File.ReadAllBytes(Path.Combine(Speech.Folder, "meta_Main.bytes")));
        var frame = kit.Sprite(kit.Panel.Transform, "panel", 0, 0, 1048, 1600);
        kit.Sprite(frame.Transform, "title-bar", 0, 800, 620, 128, 4);
        UiKit.Label(frame.Transform, "Filled texts", 0, 802, 48);
        for (int i = 0; i < _texts.Length; i++)
        {
            var row = kit.Sprite(frame.Transform, "input", 0, 600 - i * 236, 960, 216, 1);
            UiKit.Note(row.Transform, _texts[i], 0, 50);
            var filled = UiKit.Label(row.Transform, "", 0, -36, 36);
            filled.overflowMethod = LabelOverflow.Shrink;
            filled.SetDimensions(888, 96);
            _filled.Add(filled);
        }
    }

    public override void Close()
    {
        Language.ResetStatic();
        MetaManager.ResetStatic();
    }

    private void Fill(string group, int level)
    {
        var building = BuildingMeta.GetMeta(group, level)!;
        for (int i = 0; i < _texts.Length; i++) _filled[i].text = ConfigUtil.Format(building, _texts[i]);
    }
}
