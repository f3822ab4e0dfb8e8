using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Battle;

public sealed class SmallBoardTests : IDisposable
{
    private readonly World _world = new();

    public void Dispose()
    {
        SysModelHotProxy.ResetStatic();
        _world.Dispose();
    }

    [Theory]
    [InlineData("335/..3", 2, 1, "2,0 1,0 0,0")]
    [InlineData("353/.3.", 1, 1, "1,0 0,0 2,0")] // between two
    [InlineData("335", 1, 0, "")] // the cell that it leaves does not count
    [InlineData("...../...../..3../..3../.35..", 1, 4, "2,3 2,2 2,4")]
    public void The_checker_finds_the_cells_of_a_match(string rows, int x, int y, string expected)
    {
        Fill(rows);
        var checker = new SupportHotProxy();
        Assert.Equal(expected != "", checker.MoveChecker(x, y) != null);
        Assert.Equal(expected, string.Join(' ', checker.NeiObjOld.Select(piece => $"{piece.OrderX},{piece.OrderY}")));
    }

    [Fact]
    public void A_drop_slows_down_and_ends_in_its_place()
    {
        Fill("1");
        var piece = SysModelHotProxy.Instance.GetItem(0, 0)!;
        piece.Tran = piece.Transform;
        piece.StartMoveAnim(5, 100, 0, 0.5f);
        _world.Step(2, 0.25f);
        Assert.Equal(25, piece.Tran.LocalPosition.Y, 0.01);
        _world.Step(2, 0.25f);
        Assert.Equal((new Vector3(5, 0, 0), false), (piece.Tran.LocalPosition, piece.showMoveAnim));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Troops_reach_their_top_speed_and_fade_without_a_target(bool hasTarget)
    {
        var picture = new SceneObject("troop").AddComponent<SpriteWidget>();
        var troop = picture.AddComponent<CommonAttackItemHotProxy>();
        troop.SetData(picture, null, null, null);
        troop.hasTarget = hasTarget;
        troop.Addspeed = 300;
        troop.endPos = 1000;
        troop.OnArrived = () => troop.Locked = true;
        _world.Step(60);
        Assert.Equal((true, CommonAttackItemHotProxy.MaxSpeed), (troop.Locked, troop.speed));
        Assert.InRange(picture.alpha, hasTarget ? 1 : 0, hasTarget ? 1 : 0.035f);
    }

    private static void Fill(string rows)
    {
        SysModelHotProxy.Instance.InitCellList();
        foreach (var (y, row) in rows.Split('/').Index())
            foreach (var (x, kind) in row.Index().Where(cell => cell.Item != '.'))
            {
                var piece = new SceneObject("piece").AddComponent<MatchItemHotProxy>();
                piece._Type = kind;
                SysModelHotProxy.Instance.SaveItem(x, y, kind, 1, piece);
            }
    }
}
