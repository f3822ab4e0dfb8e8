using System.Collections.Generic;
using System.IO;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>
/// Shows the road along the wall with the game's scripts. It supports tall and wide windows: <c>--size 540x1200</c>, <c>--size
/// 1280x720</c>.
/// </summary>
public sealed class RoadScene : VisualScene
{
    private RoadScreen _road = null!;

    public override string About => "the campaign's road at its start, its middle and its end; drag, fling and zoom it";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("start", static () => Reach(0, 0)),
        new("middle", static () => Reach(11, 1240), 2.5f),
        new("end", static () => Reach(Campaign.Levels.Count - 1, 3875), 2.5f),
        new("free", static () => Reach(Campaign.Levels.Count, 4175)),
    ];

    public override void Build()
    {
        Speech.Use("English");
        _ = new InterfaceStage();
        MetaManager.StartParseMeta(File.ReadAllBytes(Path.Combine(Speech.Folder, "meta_Main.bytes")));
        new SceneObject("Frames").AddComponent<RunTimer>();
        _road = new RoadScreen(Campaign.Levels.Count, static stop => Reach(stop, PlayerModel.State.Coins));
        MapFoot.Show(FootTab.Battle);
    }

    public override void Close()
    {
        _road.Close();
        Reach(0, 0);
        RunTimer.ResetStatic();
        MetaManager.ResetStatic();
        InterfaceStage.Close();
    }

    private static void Reach(int levelsWon, int coins) => PlayerModel.Take(new PlayerState { LevelsWon = levelsWon, Coins = coins });
}
