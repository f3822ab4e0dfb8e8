/*
 * Puts the battle, its drawing, its text and its input on one object and then leads it through a
 * few staged moments. The steps build on each other: the blast and the win are played on the level
 * that the obstacles step opened. Close resets the static state of the flow and the configuration,
 * which would otherwise outlive the scene.
 */
using System.Collections.Generic;
using Cinderhold.Engine;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>Shows a level that runs by the rules alone, with its internal state.</summary>
public sealed class BoardScene : VisualScene
{
    private BoardGame _game = null!;

    public override string About => "a match-3 level as plain cells, to be played by mouse; left and right choose the level";

    public override void Build()
    {
        // The camera must exist before BoardPanel is added, because a field initializer there
        // reads Camera.Main.
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        (camera.Orthographic, camera.BackgroundColor) = (true, Color.FromHex(0x17343D));
        BareContent.Find().Use();
        _game = new SceneObject("game").AddComponent<BoardGame>();
        // Opening creates the battle that the components added below read in their frame methods.
        _game.Open("ashgate-12");
        _game.AddComponent<BoardCells>();
        _game.AddComponent<BoardPanel>();
        _game.AddComponent<BoardHand>();
    }

    public override IEnumerable<SceneStep> Steps =>
    [
        new("opens", static () => { }),
        new("a match falls", () => _game.MoveByBot(), 0.75f),
        new("obstacles", () => _game.Open("yard-curtains"), 0.2f),
        new("a blast", () => _game.PlayUntil(battle => battle.Flow.timeline.AllSegmentCount() > 8), 0.05f),
        new("won", () => _game.PlayUntil(battle => battle.HasEnded)),
    ];

    public override void Close()
    {
        ZEraseFlow.ResetStatic();
        ZEraseConfig.ResetStatic();
    }
}
