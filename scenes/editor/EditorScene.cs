using System.Collections.Generic;
using System.IO;
using static Cinderhold.Scenes.EditorStage;

namespace Cinderhold.Scenes;

/// <summary>Shows the level editor. It needs a wide window: <c>--size 1920x1080</c>.</summary>
public sealed class EditorScene : VisualScene
{
    private const float Moment = 0.05f;

    private EditorStage _stage = null!;

    public override string About => "the level editor: each panel, a trial, the bot's statistics, a refusal (best with --size 1920x1080)";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("new level", static () => { }, Moment),
        new("painted", PaintObstacles, Moment),
        new("ropes and worm holes", PaintRopeAndWormHole, Moment),
        new("special spawner", MakeSpecialSpawner, Moment),
        new("gift box and rules", static () => ClickAll("神秘礼盒", "Board backdrop", "Level backdrop", "Hide boosters", "With count"), Moment),
        new("refusal", Refuse, Moment),
        new("load", OpenLoadDialog, Moment),
        new("bot", LetBotPlay, Moment),
        new("trial", static () => Click("Try it"), 1.5f),
        new("back", static () => Click("Back"), Moment),
    ];

    public override void Build() => _stage = new EditorStage();

    public override void Close() => _stage.Dispose();

    private static void ClickAll(params string[] captions)
    {
        foreach (string caption in captions) Click(caption);
    }

    private void PaintObstacles()
    {
        Click("Hole");
        _stage.Paint(0, 0);
        _stage.Paint(8, 0);
        Click("Dishes");
        _stage.Paint(3, 3);
        ClickAll("Sand", "Sand 2");
        _stage.Paint(0, 2, 8, 2);
        ClickAll("Planks", "Planks 3");
        _stage.Paint(1, 0, 7, 0);
    }

    private void PaintRopeAndWormHole()
    {
        ClickAll("More", "Rope");
        _stage.Paint(1, 6);
        Click("Rope body");
        _stage.Paint(1, 6, 4, 6);
        Click("Worm hole");
        _stage.Paint(0, 1);
        Click("Exit");
        _stage.Paint(7, 5);
        Click("1");
    }

    private void MakeSpecialSpawner()
    {
        ClickAll("1", "Page 1", "Spawn, collect", "Special");
        Type("Fire pot weight", "1");
        Type("Spawner: 0 to 9 default, 10 to 19 special", "10");
        _stage.Paint(4, 8);
        Click("Add collect point");
        _stage.Paint(4, 1);
    }

    private static void Refuse()
    {
        Type("Shield wanted", "many");
        Click("Save");
    }

    private void OpenLoadDialog()
    {
        Answer();
        foreach (string file in BareContent.Find().LevelFiles) _stage.Copy(Path.GetFileNameWithoutExtension(file));
        ClickAll("Load", "ashgate-06");
    }

    private void LetBotPlay()
    {
        Click("OK");
        if (_stage.Editor.Tip != null) Answer();
        Click("Bot test");
        Type("Runs", "10");
        Click("GO");
        Until(() => !_stage.Editor.IsBotRunning);
    }
}
