using System;
using Xunit;

namespace Cinderhold.Tests.Match3;

public class CellTests : IDisposable
{
    private readonly Match3Rules _rules = new();
    private readonly ZEraseCell _cell = new(0, 0);

    public void Dispose() => _rules.Dispose();

    private ZEraseElement Put(ZElementName name)
    {
        var element = ZEraseElementFactory.Create(name, null, ZCellShape.CENTER);
        _cell.Set(element.layer, element);
        return element;
    }

    [Fact]
    public void A_frozen_cover_keeps_pieces_out_while_it_is_active()
    {
        Assert.True(_cell.CheckDrop());
        var ice = Put(ZElementName.ICE_1);
        Assert.True(ice.forzen);
        Assert.False(_cell.CheckDrop());
        Assert.True(_cell.isFrozen);

        ice.IsActive = false;
        _cell.UpdateState();
        Assert.True(_cell.CheckDrop());
        Assert.False(_cell.isFrozen);
    }

    [Fact]
    public void Jam_never_wears_off()
    {
        var jam = Put(ZElementName.JAM);
        _cell.Remove(jam.layer, jam.shape);
        Assert.True(_cell.hasJam);
    }

    [Theory]
    [InlineData("three", ZElementName.NORMAL_A)] // a match goes for the piece
    [InlineData("other_level_notify", ZElementName.SAND_L1)] // the piece lets it pass
    [InlineData("square_bomb", ZElementName.NORMAL_A)]
    public void A_message_finds_the_uppermost_that_takes_it(string key, ZElementName expected)
    {
        Put(ZElementName.SAND_L1);
        Put(ZElementName.NORMAL_A);
        Assert.Equal(expected, _cell.MsgTarget(key, ZCellShape.CENTER)?.name);
    }

    [Fact]
    public void An_empty_cell_takes_what_its_placeholder_does()
    {
        Assert.Equal(ZElementName.EMPTY, _cell.MsgTarget("create_jam", ZCellShape.CENTER)?.name);
        Assert.Null(_cell.MsgTarget("three", ZCellShape.CENTER));
    }
}
