using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.ScriptBridge;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class ScriptRowTests : ListStage
{
    private readonly ScriptHost _host = new();

    [Fact]
    public void A_script_factory_makes_script_rows_that_show_their_item_and_hear_their_click()
    {
        var list = ReusingList(100);
        list.itemFactory = Make<IItemRendererFactory>(nameof(TextRowFactory));
        Ui.Step(2);
        Ui.Tap(200, -250);
        Ui.Step();
        var row = list.GetItemRendererAt(2)!;
        Assert.Equal(("2", true), (row.viewObject!.GetComponentInChildren<Label>()!.text, row.selected));
        Assert.Equal(1, _host.Run(nameof(TextRow), nameof(TextRow.CountClicks)));
        Assert.Empty(Ui.Errors);
    }

    [Fact]
    public void A_row_may_be_written_wholly_in_script()
    {
        var row = Make<IItemRenderer>(nameof(BareRow));
        (row.data, row.index) = ("item", 4);
        row.Refresh();
        row.OnUpdate();
        Assert.Equal(("item", true, new Vector3(5, 0, 0), new Vector2(7, 9)), (row.data, row.selected, row.center, row.size));
    }

    public override void Dispose()
    {
        base.Dispose();
        _host.Dispose();
    }

    private static T Make<T>(string type) => (T)ScriptHost.Domain.LoadedTypes[type].CreateInstance().NativeInstance!;
}
