using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;
using static Cinderhold.ZEraseElement;

namespace Cinderhold.Tests.Match3;

public class ElementTests : IDisposable
{
    private readonly Match3Rules _rules = new();

    public void Dispose() => _rules.Dispose();

    private static T Make<T>(ZElementName name, string? param = null) where T : ZEraseElement =>
        Assert.IsType<T>(ZEraseElementFactory.Create(name, param, ZCellShape.CENTER));

    [Fact]
    public void Every_name_makes_an_element()
    {
        var param = new Dictionary<ZElementName, string>
        {
            [ZElementName.FLAP] = "true",
            [ZElementName.LOGGERS] = "0:0:0:2",
            [ZElementName.METALTUBE] = "0:2",
            [ZElementName.CHAINSAWBOX] = "2",
            [ZElementName.ZOMBIE] = "2",
            [ZElementName.ZOMBIESTRONG] = "2",
            [ZElementName.DOG] = "1",
        };
        foreach (var name in Enum.GetValues<ZElementName>())
        {
            string text = name is >= ZElementName.ROCKET_RED and <= ZElementName.ROCKET_PURPLE ? "0:3"
                : name is >= ZElementName.ENERGYBOMB_A and <= ZElementName.ENERGYBOMB_F ? "3"
                : param.GetValueOrDefault(name, "");
            if (name == ZElementName.UNIVERSALGEN1) text = "NORMAL_A:1:1";
            Assert.Equal(name, ZEraseElementFactory.Create(name, text, ZCellShape.CENTER).name);
        }
    }

    [Fact]
    public void An_element_takes_part_in_an_effect_once_and_forgets_after_ten()
    {
        var element = Make<ZEraseElement>(ZElementName.NORMAL_A);
        Assert.All(Enumerable.Range(1, 10), group => Assert.True(element.HandleMsg((uint)group)));
        Assert.False(element.HandleMsg(5));
        Assert.True(element.HandleMsg(11));
        Assert.True(element.HandleMsg(1));
        Assert.True(element.HandleMsg(0));
        Assert.True(element.HandleMsg(0));
    }

    [Fact]
    public void A_new_stage_still_refuses_what_the_old_one_took()
    {
        var old = Make<ZEraseStoneElement>(ZElementName.STONE_L2);
        Assert.True(old.HandleMsg(7));
        var next = Make<ZEraseStoneElement>(ZElementName.STONE_L1);
        next.OnModifyElement(old);
        Assert.False(next.HandleMsg(7));
        Assert.True(next.HandleMsg(8));
        Assert.False(old.HandleMsg(8));
    }

    [Theory]
    [InlineData(ZElementName.ROCKET_RED, "2:3", 4, 6, "<5,6> <4,6>")] // left: from its tail to its tip
    [InlineData(ZElementName.ROCKET_RED, "1:2:4", 4, 6, "<4,7> <4,6>")]
    [InlineData(ZElementName.METALTUBE, "1:3", 2, 2, "<2,5> <2,4> <2,3> <2,2>")]
    [InlineData(ZElementName.METALTUBE, "3:2", 0, 0, "<0,0> <1,0> <2,0>")]
    [InlineData(ZElementName.LOGGERS, "7:1:0:2", 1, 1, "<1,1> <1,2> <1,3>")] // its first two numbers tell nothing
    [InlineData(ZElementName.CURTAIN, "2:2:5:6", 3, 4, "<3,4> <4,4> <3,5> <4,5>")]
    public void A_large_element_covers_its_cells_in_order(ZElementName name, string param, int x, int y, string expected)
    {
        var element = ZEraseElementFactory.Create(name, param, ZCellShape.CENTER);
        element.SetCoordinate(new ZCoordinate(x, y));
        Assert.Equal(expected, string.Join(" ", element.GetCoordinates()));
        if (name == ZElementName.CURTAIN) return;
        element.SetCoordinate(new ZCoordinate(0, 0));
        Assert.Equal(expected, string.Join(" ", element.GetCoordinates()));
    }

    [Theory]
    [InlineData(ZElementName.DISH, "x", "4", 4)]
    [InlineData(ZElementName.DISH, "3", "3", 3)]
    [InlineData(ZElementName.SAFEBOX_2, "", "3", null)]
    [InlineData(ZElementName.BALLOONBOX, null, "4", null)]
    public void Some_parameters_have_a_default(ZElementName name, string? param, string expected, int? square)
    {
        var element = ZEraseElementFactory.Create(name, param, ZCellShape.CENTER);
        Assert.Equal(expected, element.param);
        if (square != null) Assert.Equal(square, element.GetCommonValue(CommonIntKey.SQUARE));
    }

    [Fact]
    public void A_wrong_parameter_says_what_was_expected()
    {
        var error = Assert.Throws<FormatException>(() => ZEraseElementFactory.Create(ZElementName.ZOMBIE, "many", ZCellShape.CENTER));
        Assert.Equal("ZOMBIE: expected a whole number as its parameter, got 'many'", error.Message);
    }

    [Fact]
    public void Towels_are_sorted_and_taken_by_color()
    {
        var cake = Make<ZEraseTowelElement>(ZElementName.RAINBOW_CAKE, "5:1|3:2|2:2");
        Assert.Equal([5, 2, 2], cake.TowelList); // white ones are not on any cake
        Assert.Equal([1], cake.GetTowelIndexList(2, 1));
        Assert.Equal([2], cake.OnEraseTowel([1, 9]));
        Assert.Equal([5, -1, 2], cake.TowelList);
        Assert.Equal(1, cake.CurrentLevel);
    }

    [Fact]
    public void A_petard_is_pressed_color_by_color_and_by_blasts_row_by_row()
    {
        var petard = Make<ZErasePetardElement>(ZElementName.Petard);
        Assert.Equal(0, petard.OnCommonErase(ZEraseElementColor.Red)!.Row);
        Assert.Equal(1, petard.OnCommonErase(ZEraseElementColor.Red)!.Row);
        Assert.Null(petard.OnCommonErase(ZEraseElementColor.Red));
        Assert.Equal([0, 0, 0, 1, 1, 1], Enumerable.Range(0, 6).Select(_ => petard.OnSpecialErase()!.Row));
        Assert.Null(petard.OnSpecialErase());
        Assert.Equal(0, petard.GetUnPressedBtnCount());
    }

    [Fact]
    public void A_generator_fires_once_more_than_its_limit()
    {
        var generator = Make<ZEraseUniversalGenElement>(ZElementName.UNIVERSALGEN1, "NORMAL_B:2:1");
        Assert.Equal((ZElementName.NORMAL_B, 2, 1), (generator.GenElementName, generator.GenNum, generator.GenLimit));
        Assert.False(generator.OnCollectEnergy(2));
        Assert.True(generator.OnCollectEnergy(5));
        generator.OnTrigger();
        Assert.True(generator.CanGen());
        generator.OnTrigger();
        Assert.False(generator.CanGen());
        generator.ResetGenLimit();
        Assert.True(generator.CanGen());
    }

    [Fact]
    public void A_penguin_jumps_only_under_a_piece_that_gives_way()
    {
        var map = Boards.Map("a/./w", change: data => data.layers[0].elements[1] = "PENGUIN");
        var penguin = (ZErasePenguinElement)map.GetCell(0, 1)!.Object!;
        Assert.True(penguin.CanJump(map));
        penguin.FallEnd();
        Assert.False(penguin.CanJump(map));
        penguin.OnRoundEnd();
        Assert.True(penguin.CanJump(map));

        map.RemoveCell(new ZCoordinate(0, 2));
        Assert.False(penguin.CanJump(map));

        // A plane cannot hit the penguin, but clears its way.
        Assert.True(penguin.GetSquareEraseCoordinate(map, out var inTheWay));
        Assert.Equal(ZElementName.WOOD_1, inTheWay!.name);
    }
}
