using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>The screens and dialogs around a battle, one after another.</summary>
public sealed class BattlescreensScene : VisualScene
{
    private MatchManager _match = null!;

    public override string About => "the screens and dialogs around a battle, in two languages";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("begins", static () => { }, 2.5f),
    ];

    public override void Build()
    {
        var content = BareContent.Find().Use();
        ZEraseConfig.ResetStatic();
        _match = BattleStage.Build();
        _match.PlayGame(new PuzzleMiniBattleInitData { MapDataArray = [content.Level("ashgate-26")], InitialLevelId = 26, Seed = 3 });
    }

    public override void Close() => BattleStage.Close(_match);
}
