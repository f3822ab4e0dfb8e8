using System.Collections.Generic;
using Cinderhold.Engine;
using ZAD.Framework.Map;

namespace Cinderhold.Scenes;

/// <summary>Shows a building in a locked area, which is drawn a second time through the fog (shader level 500).</summary>
public sealed class VeilScene : VisualScene
{
    private const int LockedTile = 30, WonTile = 35;

    private readonly int _lodBefore = Shader.MaximumLod;
    private PlotStage _stage = null!;
    private MapLandVO _locked = null!;

    public override string About => "two cottages, the left one in a locked area under its fog, until the area is won";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("locked", static () => { }, 0.1f),
        new("won", () =>
        {
            FogEventProcessor.unlockAreaFlag = ulong.MaxValue;
            _locked.AddChange(MapLandVOField.ON_AREA_STATE_CHANGED);
        }, 0.1f),
    ];

    public override void Build()
    {
        _stage = new PlotStage(1.6f);
        Shader.MaximumLod = 500;
        FogEventProcessor.unlockAreaFlag = 1UL << CityUtils.GetUnlockIntIdByCoordinate(WonTile, WonTile);
        _locked = PlotStage.Put(1, "build_cottage", LockedTile, WonTile, 3, MapObjectDisplayType.DEFAULT_BUILDING);
        var won = PlotStage.Put(2, "build_cottage", WonTile, WonTile, 3, MapObjectDisplayType.DEFAULT_BUILDING);
        PlotStage.AwaitShown(_locked, won);
    }

    public override void Close()
    {
        Shader.MaximumLod = _lodBefore;
        _stage.Dispose();
    }
}
