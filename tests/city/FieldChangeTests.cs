using System;
using System.Collections.Generic;
using Cinderhold.Tests.Engine;
using Xunit;
using ZAD.Framework.Map;

namespace Cinderhold.Tests.City;

/// <summary>Tests that plots report their changes to their views once per tick.</summary>
public sealed class FieldChangeTests : IDisposable
{
    private readonly World _world = new();
    private readonly List<string> _heard = [];
    private readonly MapLandVO _farm = new(), _well = new();

    public FieldChangeTests()
    {
        _farm.onFieldChanged += name => _heard.Add("farm " + name);
        _well.onFieldChanged += name => _heard.Add("well " + name);
    }

    public void Dispose()
    {
        MapFieldUpdateVO.ResetStatic();
        _world.Dispose();
    }

    [Fact]
    public void Each_name_comes_once_on_the_next_tick_in_the_order_of_its_first_change()
    {
        _farm.connectivity = true;
        _well.addOutLine = false;
        _farm.lastResCollectTime = 5;
        _farm.connectivity = false;
        Assert.Empty(_heard);
        _world.Step(2);
        Assert.Equal(["farm BuildingConnectivityChange", "farm CollectState"], _heard);
    }

    [Fact]
    public void A_disposed_plot_loses_its_pending_changes_and_properties_and_the_others_keep_theirs()
    {
        _farm.SetIntProperty("stock", 3, 1);
        _farm.AddChange("a");
        _well.AddChange("b");
        _farm.Dispose();
        _world.Step();
        Assert.Equal(["well b"], _heard);
        Assert.Equal((-1, -1L, true), (_farm.GetIntProperty("stock", -1), _farm.buildingId, _farm.disposed));
    }

    [Fact]
    public void What_a_handler_changes_comes_with_the_next_pass()
    {
        _farm.onFieldChanged += _ => _well.AddChange("echo");
        _farm.AddChange("a");
        _well.AddChange("b");
        _world.Step();
        Assert.Equal(["farm a", "well b"], _heard);
        _well.AddChange("echo");
        _world.Step(2);
        Assert.Equal(["farm a", "well b", "well echo"], _heard);
    }

    [Fact]
    public void A_handler_that_drops_the_batch_ends_that_pass_only()
    {
        _farm.onFieldChanged += _ => _farm.Clear();
        _farm.AddChange("a");
        _well.AddChange("lost");
        _world.Step();
        _well.AddChange("b");
        _world.Step();
        Assert.Equal(["farm a", "well b"], _heard);
    }

    [Fact]
    public void A_handler_that_throws_keeps_no_other_view_from_its_changes()
    {
        _farm.onFieldChanged += _ => throw new InvalidOperationException("broken view");
        _farm.onFieldChanged += name => _heard.Add("second view " + name);
        _farm.AddChange("a");
        _well.AddChange("b");
        _world.Step();
        Assert.Equal(["farm a", "second view a", "well b"], _heard);
        Assert.Single(_world.Errors);
    }
}
