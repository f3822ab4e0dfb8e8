using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;
using static Cinderhold.ZElementName;

namespace Cinderhold.Tests.Match3;

/// <summary>Tests how obstacles change when they are hit repeatedly, on their own cell or from a neighboring one.</summary>
public sealed class ObstacleTests : IDisposable
{
    private const int MostHits = 8;

    private readonly Match3Rules _rules = new();

    public void Dispose() => _rules.Dispose();

    // Each text begins with the obstacle's last stage.
    [Theory]
    [InlineData("WOOD_1 WOOD_2 WOOD_3 WOOD_4")]
    [InlineData("STONE_L1 STONE_L2 STONE_L3")]
    [InlineData("HANOI_L1 HANOI_L2 HANOI_L3")]
    [InlineData("SAFEBOX_0 SAFEBOX_1 SAFEBOX_2 SAFEBOX_3 SAFEBOX_4")]
    [InlineData("STATUE_1 STATUE_2 STATUE_3")]
    [InlineData("GARDEN1 GARDEN2 GARDEN3 GARDEN4 GARDEN5")]
    [InlineData("JAM_BAG1 JAM_BAG2 JAM_BAG3")]
    [InlineData("JEWELRY_BOX1 JEWELRY_BOX2")]
    [InlineData("SPREAD_SAND_JAR1 SPREAD_SAND_JAR2")]
    [InlineData("FLOWERPOT1 FLOWERPOT2")]
    [InlineData("COLLECTION1_GEN1 COLLECTION1_GEN2")]
    [InlineData("CIRRUS_L1 CIRRUS_L2 CIRRUS_L3")]
    [InlineData("JELLY_L1 JELLY_L2 JELLY_L3")]
    public void It_goes_back_stage_by_stage(string stages)
    {
        var expected = stages.Split(' ').Reverse().ToList();
        var first = Enum.Parse<ZElementName>(expected[0]);
        Assert.Equal(expected, Hit(first, "", ZEraseDefine.MSG_LINE_ERASE).Select(stage => stage.name.ToString()));
        Assert.Equal(expected, Hit(first, "", ZEraseDefine.MSG_NEIGHBOR_NOTIFY).Select(stage => stage.name.ToString()));
    }

    [Theory]
    [InlineData(GIFT_BOX3, "", 3, 3)]
    [InlineData(JAR, "", 2, 2)]
    [InlineData(Earth, "", 2, 2)]
    [InlineData(HostageCage, "", 4, 4)]
    [InlineData(BirdsNest, "", 5, 5)]
    [InlineData(PUNKAH, "", 3, 3)]
    [InlineData(ZOMBIE, "3", 3, 3)]
    [InlineData(TIRE, "", 1, 1)]
    [InlineData(BALLOON, "", 1, 1)]
    [InlineData(BUBBLE, "", 1, 1)]
    [InlineData(ICE_1, "", 1, 1)]
    // The ground is cleared and special pieces are triggered only by hits on their own cell.
    [InlineData(SAND_L3, "", 3, 0)]
    [InlineData(SPREAD_SAND, "", 1, 0)]
    [InlineData(BOMB, "", 1, 0)]
    [InlineData(MEDICALKIT_2, "", 2, 0)]
    // These obstacles react to something other than a hit.
    [InlineData(SHELL1, "", 0, 0)]
    [InlineData(JAM, "", 0, 0)]
    [InlineData(COLLECTION1, "", 0, 0)]
    [InlineData(TOWEL, "", 0, 0)]
    public void It_takes_so_many_hits_on_its_cell_and_beside_it(ZElementName name, string param, int hits, int besideIt)
    {
        Assert.Equal(hits, Count(ZEraseDefine.MSG_LINE_ERASE));
        Assert.Equal(besideIt, Count(ZEraseDefine.MSG_NEIGHBOR_NOTIFY));

        int Count(string message) => Hit(name, param, message).Count() is var stages && stages > MostHits ? 0 : stages;
    }

    /// <summary>
    /// Returns the stages that were hit. If the obstacle remains, their number is one more than <see cref="MostHits"/>.
    /// </summary>
    private static IEnumerable<ZEraseElement> Hit(ZElementName name, string param, string message)
    {
        // The bomb guarantees a possible move, so that the battle continues.
        var level = Boards.Level("*bcdabc/cdabcda/abcdabc/cda.cda/abcdabc/cdabcda/abcdabc");
        level.limit = 99;
        level.targets.Add(new ZEraseMapData.Target { name = "NORMAL_F", count = 500 });
        level.levelProperty.isGenNewUnit = level.levelProperty.isAutoShuffle = false;
        level.magicBoxCreator = level.creators[0];
        var made = ZEraseElementFactory.Create(name, param, ZCellShape.CENTER);
        var cells = new ZCoordinate(3, 3);
        var layer = level.layers[0];
        if (made.layer != ZElementLayer.OBJECT)
        {
            layer.elements[24] = "NORMAL_B";
            layer = new ZEraseMapData.LayerData { layer = made.layer.ToString(), elements = [.. Enumerable.Repeat("EMPTY", 49)] };
            level.layers.Add(layer);
        }
        for (int x = 0; x < made.Width; x++)
            for (int y = 0; y < made.Height; y++)
                layer.elements[24 + x + 7 * y] = x + y == 0 ? name.ToString() : "Occupy";
        layer.eleParams = [.. Enumerable.Repeat("", 49)];
        layer.eleParams[24] = param;

        var battle = new BareBattle([level], 1);
        Assert.True(battle.Settle());
        battle.Flow.SetDropState(false);
        for (int i = 0; i <= MostHits; i++)
        {
            if (battle.Map.GetElement(cells, made.layer, ZCellShape.CENTER) is not { } stage) yield break;
            yield return stage;
            battle.Flow.InsertMsgsToTimeline([ZPatternHelper.CreateEraseMsg(message, [cells], 0, 0)]);
            battle.Wait(200);
        }
    }
}
