using System.Collections.Generic;

namespace Cinderhold.Scenes;

/// <summary>
/// Shows the small board with its flying troops and pooled effects. It can be played by dragging a piece onto its neighbor.
/// </summary>
public sealed class SkirmishScene : VisualScene
{
    private SkirmishBoard _board = null!;

    public override string About => "a board of 7 x 5 whose matches fly at the dead; drag a piece to play";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("stands", static () => { }),
        new("a match bursts", () => _board.MakeAMove(), 0.12f),
        new("its gems gather at the dead", static () => { }, 0.3f),
        new("its troops fly", static () => { }, 0.3f),
        new("they have struck", static () => { }, 2.5f),
        new("another, with the effects of the first", () => _board.MakeAMove(), 0.12f),
    ];

    public override void Build()
    {
        GameAssets.Use();
        var kit = new UiKit();
        kit.Camera.FarClip = 20; // gems are at a distance of 10
        UiKit.Label(kit.Panel.Transform, "Drag a piece: three in a row fly at the dead", 0, 860, 44);
        _board = UiKit.Add(kit.Panel.Transform, "board").AddComponent<SkirmishBoard>();
        _board.Begin(kit);
    }

    public override void Close()
    {
        PuzzleParticePool.ResetStatic();
        Hot_Project.PluzzlePool.ResetStatic();
        ObjectDictionary.ResetStatic();
        SysModelHotProxy.ResetStatic();
        GameAssets.Forget();
    }
}
