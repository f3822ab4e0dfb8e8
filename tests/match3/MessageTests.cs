using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;
using ZMatch3;

namespace Cinderhold.Tests.Match3;

/// <summary>Tests how effects reach cells, and which messages cells send to each other.</summary>
public class MessageTests : IDisposable
{
    private readonly Match3Rules _rules = new();

    public void Dispose() => _rules.Dispose();

    private static ZCoordinate At(int x, int y) => new(x, y);

    private static ZEraseFlow Flow(string rows, Action<ZEraseMapData>? change = null)
    {
        var level = Boards.Level(rows);
        level.levelProperty.isAutoShuffle = false;
        change?.Invoke(level);
        return new BareBattle([level], 1).Flow;
    }

    private static string Text(IEnumerable<ZEraseMsg> msgs) =>
        string.Join(" ", msgs.Select(msg => $"{msg.MsgKey}{string.Concat(msg.MsgCos!)}+{msg.DelayFrame}"));

    [Fact]
    public void Matched_pieces_tell_each_neighbor_once_and_the_color_of_the_last()
    {
        var flow = Flow("bcb/aaa/cdc");
        var response = new ZEraseMsgResponse();
        var msg = ZPatternHelper.CreateEraseMsg("three", [At(0, 1), At(1, 1), At(2, 1)], 0, 0);
        msg.GroupID = ZPatternHelper.GetUniqueId();
        flow.DealOnePattern([msg], response);

        var notice = Assert.Single(response.patterns, follow => follow.MsgKey == "neighbor_notify");
        Assert.Equal(notice.MsgCos!.Distinct(), notice.MsgCos);
        Assert.Equal(msg.GroupID, notice.GroupID);
        Assert.Equal((int)ZEraseElementColor.Blue, notice.Color);
        Assert.Equal(3, response.patterns.Count(follow => follow.MsgKey == "other_level_notify"));
        Assert.Equal(3, response.erases.Count);
    }

    [Fact]
    public void An_open_medical_kit_heeds_no_neighbor()
    {
        var kits = Enum.GetValues<ZElementName>().Where(name => name is ZElementName.MEDICALKIT_1 or ZElementName.MEDICALKIT_2)
            .Select(name => ZEraseElementFactory.Create(name, null, ZCellShape.CENTER)).ToArray();
        var flow = Flow("abc");
        Assert.Equal([true, false], kits.Select(kit =>
        {
            kit.SetCoordinate(At(0, 0));
            var msg = ZPatternHelper.CreateEraseMsg("neighbor_notify", [At(0, 0)], 0, 0);
            var response = ZMsgUtil.SendMsg(kit, msg, flow, new ZEraseMsgResponse());
            return response.modifes.Count + response.erases.Count > 0;
        }));
    }

    [Fact]
    public void A_line_spreads_from_its_piece_and_its_beam_leaves_the_board_where_nothing_stops_it()
    {
        var flow = Flow("abc-a");
        var msgs = ZPatternHelper.EraseH(flow.eraseMap, At(3, 0), out var left, out var right, false, false, false);
        var config = ZEraseConfig.segConfig;
        uint first = config.LINE_ERASE_WAIT_SEG + config.JAM_GEN_PRE_SEG, step = config.LINE_ERASE_GAP_SEG;
        Assert.Equal($"line_erase<3,0>+0 line_erase<2,0>+{first} line_erase<1,0>+{first + step} line_erase<0,0>+{first + 2 * step} line_erase<4,0>+{first}",
            Text(msgs));
        Assert.Equal((-config.LINE_ERASE_EFFECT_OUT, 4 + config.LINE_ERASE_EFFECT_OUT), (left.x, right.x));
        Assert.Single(msgs.Select(msg => msg.GroupID).Distinct());
    }

    [Theory]
    [InlineData("-abwab", "100000", "<1,0><2,0>")] // wood takes no jam, and what comes after it gets none
    [InlineData("-abwab", "100010", "<1,0><2,0><5,0>")] // unless there is some again
    [InlineData("-abcab", "000000", "")]
    [InlineData("-abcab", "001000", "<3,0><4,0><5,0>")]
    public void A_line_carries_jam_along(string row, string jam, string expected)
    {
        var flow = Flow(row, level => level.layers.Add(new ZEraseMapData.LayerData
        {
            layer = "SAND",
            elements = [.. jam.Select(c => c == '1' ? "JAM" : "EMPTY")],
        }));
        var msgs = new List<ZEraseMsg>();
        ZPatternHelper.FillInLineMsgByDirection(flow.eraseMap, At(0, 0), ZDirection.RIGHT, 1, false, msgs, false);
        Assert.Equal(expected, string.Concat(msgs.Where(msg => msg.MsgKey == "create_jam").Select(msg => msg.MsgCos![0])));
    }

    [Theory]
    [InlineData("a", "", true)]
    [InlineData("aa", "", true)]
    [InlineData("w", "a", false)] // only the first cell with jam is asked
    public void A_match_on_jam_spreads_it(string withJam, string others, bool spreads)
    {
        var flow = Flow(withJam + others, level => level.layers.Add(new ZEraseMapData.LayerData
        {
            layer = "SAND",
            elements = [.. Enumerable.Repeat("JAM", (withJam + others).Length)],
        }));
        var cells = flow.eraseMap.GetAllCell().Select(cell => cell!.coordinate).ToArray();
        var msgs = new List<ZEraseMsg>();
        ZPatternHelper.AddMatchJamPattern(flow.eraseMap, new ZErasePattern { name = PatternName.THREE, elements = cells }, msgs);
        Assert.Equal(spreads, msgs.Count > 0);
        if (spreads) Assert.Equal(cells, msgs[0].MsgCos);
    }

    [Fact]
    public void A_response_keeps_the_first_of_equal_wishes()
    {
        var flow = Flow("abc");
        var piece = flow.eraseMap.GetCell(0, 0)!.Object!;
        var response = new ZEraseMsgResponse()
            .Gen(At(2, 0), ZElementName.BUBBLE, 1).Gen(At(2, 0), ZElementName.BUBBLE, 2).Gen(At(2, 0), ZElementName.JAM)
            .Modify(piece, ZElementName.BOMB).Modify(piece, ZElementName.BOMB).Modify(piece, ZElementName.LINE_H);
        Assert.Equal([1f, 0f], response.gens.Select(gen => gen.animDelay));
        Assert.Equal([ZElementName.BOMB, ZElementName.LINE_H], response.modifes.Select(modify => modify.toName));
        Assert.Equal([At(2, 0), At(0, 0)], response.GetUnstableCoodinats());
    }
}
