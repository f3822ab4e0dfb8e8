/*
 * Sets up boards full of obstacles and strikes them through the timeline of the flow. The first
 * board, from Build, holds those that are hit in place. StartLeaving replaces it with one that has
 * curtains, a rocket and a lantern, and HangSign needs that second board, because it hangs a sign
 * on the curtain that remains. The steps after HangSign use the sign it stored. Level and
 * OtherCells prepare both boards so that large obstacles do not share cells with other pieces.
 */
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using ZGame;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>Shows the obstacles that move when they are hit, on two boards. All obstacles of a board are hit at the same time.</summary>
public sealed class ObstaclesScene : VisualScene
{
    private static readonly (ZCoordinate At, string Name)[] _shaken =
    [
        (new(0, 0), "JAR"), (new(2, 0), "PUNKAH"), (new(4, 0), "MEDICALKIT_2"), (new(6, 0), "TIN"), (new(8, 0), "GIFT_BOX3"),
        (new(1, 2), "COOKIEJAR"), (new(3, 2), "MOUSE_HOLE"), (new(6, 2), "LOGGERS:0:0:0:3"), (new(8, 2), "METALTUBE:0:2"),
        (new(0, 5), "BALLOONBOX"), (new(3, 4), "Petard"), (new(3, 7), "RAINBOW_CAKE:5:1|4:2|1:1"), (new(6, 7), "BirdsNest"),
    ];

    // The curtain and the rocket need one blue piece each. The second curtain remains and blocks the cloth of the first one.
    private static readonly (ZCoordinate At, string Name)[] _leaving =
        [(new(7, 1), "ROCKET_BLUE:0:1"), (new(5, 1), "COLLECTION1"), (new(8, 8), "OilDrum")];

    /// <summary>
    /// HangSign takes the last entry, so the curtain that is to remain must stay at the end.
    /// </summary>
    private static readonly (ZCoordinate At, string Param)[] _curtains = [(new(1, 2), "3:3:0:1"), (new(1, 6), "2:2:1:99")];

    /// <summary>One of the blue pieces is between the lantern and its collect point.</summary>
    private static readonly ZCoordinate[] _bluePieces = [new(0, 0), new(5, 0)];

    private const int SignHeight = 2;

    private MatchManager _match = null!;
    /// <summary>
    /// Set by HangSign, so the steps that count and drop the sign can only run after it.
    /// </summary>
    private ZEraseCurtainRopeAnim _sign = null!;

    public override string About => "obstacles shake and spark, a cookie jumps, a curtain rises, a rocket leaves, ropes turn corners";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("obstacles", static () => { }, 2),
        new("hit", () => Hit([.. _shaken.Select(obstacle => obstacle.At)]), 0.12f),
        .. Looks("hit", 0.12f, 0.15f, 0.3f, 1),
        new("curtains", StartLeaving, 2),
        new("collected", () => Hit(_bluePieces), 0.2f),
        .. Looks("collected", 0.3f, 0.3f, 0.3f, 0.3f, 0.3f, 0.3f, 1),
        new("a sign on a curtain", HangSign, 0.5f),
        new("it counts", () =>
        {
            _sign.SetText(98);
            _sign.PlayBrokenAnim(SignHeight);
        }, 0.15f),
        new("it falls", () =>
        {
            _sign.PlayEraseAnim(SignHeight);
            _sign.PlayRopeBrokenEffect();
            _sign.PlayBrandEffect();
        }, 0.2f),
        new("ropes", () => TrialBoard.Start(_match, BareContent.Find().Level("yard-ropes")), 2),
        new("statues and coins", () => TrialBoard.Start(_match, (new(2, 4), "STATUE_1"), (new(4, 4), "STATUE_3"), (new(6, 4), "COIN")), 2),
    ];

    public override void Build()
    {
        BareContent.Find().Use();
        ZEraseConfig.ResetStatic();
        _match = BattleStage.Build();
        var level = Level(_shaken);
        // The level needs at least one creator, and its first one also serves as the magic box
        // creator.
        level.magicBoxCreator = level.creators[0];
        level.targets.Add(new ZEraseMapData.Target { name = "COOKIEJAR", count = 9 });
        TrialBoard.Start(_match, level);
    }

    public override void Close() => BattleStage.Close(_match);

    private void StartLeaving()
    {
        var level = Level(_leaving);
        int cells = level.width * level.height;
        // A layer has one name and one parameter per cell, so all cells are filled with empty
        // entries before the curtains are put in.
        var covers = new ZEraseMapData.LayerData
        {
            layer = "Top",
            elements = [.. Enumerable.Repeat("EMPTY", cells)],
            eleParams = [.. Enumerable.Repeat("", cells)],
        };
        // Cells are stored row by row. On a board 9 wide, the curtain at (1, 2) has the index 1 +
        // 2 * 9 = 19.
        foreach (var (at, param) in _curtains)
            (covers.elements[at.x + at.y * level.width], covers.eleParams[at.x + at.y * level.width]) = ("CURTAIN", param);
        level.layers.Add(covers);
        level.targets.Add(new ZEraseMapData.Target { name = "COLLECTION", count = 2 });
        // The lantern starts at (5, 1), one cell above this point, which holds a blue piece until
        // the hit.
        level.collectionTarget.collectPos = [new(5, 0)];
        TrialBoard.Start(_match, level);
    }

    /// <summary>Replaces the lock of the remaining curtain with a sign.</summary>
    private void HangSign()
    {
        // The casts throw if the top element of this cell is not a curtain, so the board of
        // StartLeaving must still be the current one.
        var curtain = (ZEraseCurtainElement)ZEraseManager.Instance.eraseController!.eraseMap!.GetTopElement(_curtains[^1].At)!;
        var view = (ZEraseCurtainElementView)curtain.view!;
        // The lock is only hidden, since its position is still needed to place the sign below.
        view.HideLock();
        var sign = EngineObject.Copy(BuiltInAssets.Load<SceneObject>("Match3/Templates/Element/Figures/CurtainSign")!, view.Transform);
        sign.Transform.LocalPosition = view.LockIcon!.Transform.LocalPosition;
        _sign = sign.GetComponent<ZEraseCurtainRopeAnim>()!;
        _sign.Init(curtain);
    }

    /// <summary>
    /// Creates a board on which large obstacles have room for all their cells. The bomb provides a possible move, so that the board
    /// is not shuffled.
    /// </summary>
    private static ZEraseMapData Level((ZCoordinate At, string Name)[] obstacles) =>
        TrialBoard.Level([.. obstacles.SelectMany(OtherCells).Select(co => (co, "Occupy")), .. obstacles, (new(0, 8), "BOMB")]);

    /// <summary>
    /// Creates the element just to ask which cells it covers. Its own cell is left out because the
    /// obstacle itself is placed there, while Level fills the others with "Occupy". An obstacle of
    /// a single cell gives an empty array.
    /// </summary>
    private static ZCoordinate[] OtherCells((ZCoordinate At, string Name) obstacle)
    {
        // Splits at the first colon only: "LOGGERS:0:0:0:3" gives the name LOGGERS and the
        // parameter "0:0:0:3". "JAR" has no second part, so its parameter is null.
        string[] parts = obstacle.Name.Split(':', 2);
        var name = GameUtils.ParseEnum<ZElementName>(parts[0]);
        var element = ZEraseElementFactory.Create(name, parts.ElementAtOrDefault(1), ZCellShape.CENTER);
        // The coordinate must be set before GetCoordinates is asked, so that the cells are those
        // at the obstacle's place.
        element.SetCoordinate(obstacle.At);
        return [.. element.GetCoordinates().Where(co => co != obstacle.At)];
    }

    /// <summary>
    /// Erases the cells by one message in the timeline, so no swap or match is needed and all of
    /// them belong to the same strike.
    /// </summary>
    private static void Hit(ZCoordinate[] cells)
    {
        var flow = ZEraseManager.Instance.eraseController!.eraseFlow;
        flow.InsertMsgsToTimeline([ZPatternHelper.CreateEraseMsg(ZEraseDefine.MSG_LINE_ERASE, cells, 0, 0)]);
        flow.OnSquareFlyEnd();
    }

    /// <summary>
    /// Numbers begin at 2, because the step that carries out the action counts as the first look:
    /// "hit" is followed by "hit 2" to "hit 5".
    /// </summary>
    private static IEnumerable<SceneStep> Looks(string name, params float[] seconds) =>
        seconds.Select((pause, number) => new SceneStep($"{name} {number + 2}", static () => { }, pause));
}
