/*
 * Lays out two sets of effects in a grid, one after the other, and follows each set through four
 * steps. Show removes the previous set, creates a place for each name and fetches the effect from
 * the pool. The steps after it call Go, which does nothing, so only time passes. _shown keeps the
 * current set so that the next Show can remove it.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using ZMatch3;

namespace Cinderhold.Scenes;

/// <summary>Shows the effects of the board side by side in the size of a cell, at several moments.</summary>
public sealed class EffectsScene : VisualScene
{
    private const int Columns = 6;
    private const float Place = 300;

    private static readonly string[] _pieces =
    [
        "fx_standard_1_blue", "fx_standard_1_yellow", "fx_standard_1_white", "fx_standard_1_green", "fx_standard_1_red", "fx_standard_1_purple",
        "fx_wood_1", "fx_iron_gate_1", "fx_king_crack_01", "fx_earth_1", "fx_sand1", "FX_ice_berg",
        "fx_jam", "fx_wood_2_red", "fx_flower_Pot_spand", "fx_tihuan_baozha", "FX_gift_1", "fx_normal_diffuse",
        "fx_cuowu", "fx_shizi_A", "fx_shizi_baozha", "fx_dj_daodan_b", "fx_effect_plainItem_b", "FX_ts_A",
    ];

    private static readonly string[] _large =
    [
        "FX_baozha", "FX_QY_heng_bao", "FX_baozha_light", "fx_dj_daodan", "fx_dj_electric_saw", "fx_dj_arrow",
        "fx_cross_extra", "FX_ts_B", "fx_dj_daodan_loop", "MiniPuzzleGuideTip_1x2", "MiniPuzzleGuideTip_L", "MiniPuzzleGuideTip_T",
    ];

    private readonly List<ZGameFx> _shown = [];

    public override string About => "the effects of the board, each through its course";

    public override void Build()
    {
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        camera.Orthographic = true;
        // Half of the visible height, here 1632 units. Four rows of places at 1200, 780, 360 and
        // -60 fit into it.
        camera.OrthographicSize = 960 * 1.7f;
        camera.BackgroundColor = Color.FromHex(0x17343D);
    }

    public override IEnumerable<SceneStep> Steps =>
    [
        new("pieces begin", () => Show(_pieces), 0.08f), new("pieces burst", Go, 0.12f), new("pieces fall", Go, 0.15f), new("pieces end", Go, 0.25f),
        new("large begin", () => Show(_large), 0.08f), new("large burst", Go, 0.12f), new("large go on", Go, 0.2f), new("large end", Go, 0.4f),
    ];

    private void Show(string[] names)
    {
        // Entries that compare as null are skipped. The rest must go before the list is cleared,
        // since it is how they are found.
        foreach (var old in _shown.Where(old => old != null)) old.SceneObject.DestroyNow();
        _shown.Clear();
        foreach (var (number, name) in names.Index())
        {
            var fx = new SceneObject("place").Transform;
            // The columns are centered on x = 0, from -750 to 750. The division by Columns is a
            // whole-number one and gives the row, and rows are 300 * 1.4 = 420 apart. Number 7 is
            // thus in column 1 of row 1, at x = -450 and y = 780.
            fx.Position = new Vector3((number % Columns - (Columns - 1) / 2f) * Place, 1200 - number / Columns * Place * 1.4f, 0);
            var effect = ZEraseElementPool.Instance.GetFx(name, fx)!;
            effect.StopPlay();
            _shown.Add(effect);
        }
    }

    private static void Go()
    {
    }
}
