using System;
using Cinderhold.Interpreter;
using Cinderhold.Tests.ScriptBridge;
using Xunit;
using ZAD.Framework;
using ZAD.Framework.Map;
using ZAD.Game.Map.City;

namespace Cinderhold.Tests.City;

/// <summary>Tests script classes that derive from buildings, their components and their plots.</summary>
public sealed class BuildingAdaptorTests : IDisposable
{
    private readonly ScriptHost _host = new();

    public void Dispose()
    {
        SceneObjectPool.ResetStatic();
        _host.Dispose();
    }

    [Fact]
    public void While_one_building_runs_its_script_the_same_member_of_another_runs_natively() =>
        Assert.Equal("inn True", _host.Run("Inn", "SelectTwo"));

    [Fact]
    public void Native_code_reaches_what_a_script_building_overrides()
    {
        var inn = Make<DefaultBuildingEntity>("inn");
        Assert.Equal((9, "Inn"), (inn.assetStyle, inn.ToString()));
        var shed = Make<AbstractBuildingEntity>("shed");
        shed.Reinitialize(new MapLandVO { level = 4 }.displayData);
        Assert.Equal((0, "shed 4", "a shed"), (shed.assetStyle, shed.name, shed.ToString()));
    }

    [Fact]
    public void Script_components_and_plots_take_part_in_the_map()
    {
        var part = new LodEntity(0, 1);
        part.AddComponent(Make<IMapEntityComponent>("flag"));
        part.RefreshComponent(MapEntityComponentType.MAP_FLAG, 1, 0, "red");
        Assert.Equal("flagged", part.gameObject.Name);

        var plate = Make<BaseMapEntityUIComponent>("plate");
        plate.data = "mill";
        Assert.True(plate.canShow);

        var stake = Make<InnerCityNodeBaseVO>("stake");
        stake.RectifyCoorinateInfo();
        Assert.Equal((11, 21), (stake.centerX, stake.centerY));
    }

    private T Make<T>(string kind)
    {
        object made = _host.Run("Inn", "Make", kind)!;
        return (T)(made is ScriptObject script ? script.NativeInstance! : made);
    }
}
