using System;
using System.Collections;
using System.Collections.Generic;
using System.Diagnostics;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3;

// Creates the views and effects that every battle needs during the first frames of a battle, a few in each frame.
public partial class ZEraseElementPool
{
    private const double SecondsPerFrame = 0.002;
    private const int SpecialViews = 5;

    private readonly List<(string Name, int Count)> _preloadFxList =
    [
        ("fx_shizi_A", 1), ("fx_cross_extra", 1), ("fx_shizi_baozha", 2), ("fx_shizi_tuowei", 0), ("fx_dj_daodan", 18), ("fx_dj_daodan_b", 18),
        ("fx_dj_daodan_boom", 1), ("fx_erase_color_tail", 15), ("FX_ts_A", 15), ("FX_ts_A_MG", 0), ("FX_baozha_light", 1), ("FX_ts_B", 1),
        ("FX_baozha", 9), ("fx_shizi_C", 0), ("FX_QY_heng_bao", 0), ("fx_dj_daodan_loop", 0), ("FX_baozha_C", 0), ("FX_ts_C", 0), ("fx_fly_target", 0),
        ("fx_normal_diffuse", 50), ("fx_standard_1_red", 15), ("fx_standard_1_blue", 15), ("fx_standard_1_yellow", 15), ("fx_standard_1_green", 15),
        ("fx_standard_1_purple", 15), ("fx_ronghe_A", 5), ("fx_cell_flash", 81), ("CollectElementInfo", 0), ("fx_cuowu", 0), ("FX_ts_D", 3),
        ("FX_jiesuan_tuowei", 15), ("fx_tihuan_baozha", 13), ("fx_wood_1_box", 5), ("mid_box_01", 1), ("fx_sand2", 15), ("fx_sand1", 10),
        ("MiniPuzzleGuideTip_1x1", 1), ("MiniPuzzleGuideTip_1x2", 1), ("MiniPuzzleGuideTip_1x4", 1), ("MiniPuzzleGuideTip_1x5", 1),
        ("MiniPuzzleGuideTip_2x2", 1), ("MiniPuzzleGuideTip_L", 1), ("MiniPuzzleGuideTip_T", 1),
    ];

    private readonly List<(string Name, int Count)> _preloadFrameAnimList =
    [
        ("BOMB_CREAT", 1), ("BOMB_COURSE", 1), ("BOMB_SWAP", 1), ("COLOR_ERASE_COURSE", 1), ("COLOR_ERASE_CREAT", 1), ("COLOR_ERASE_TRIGGER", 1),
        ("COLOR_ERASE_TRIGGER_LOOP", 1), ("LINE_H_COURSE", 1), ("LINE_H_CREAT", 1), ("LINE_V_COURSE", 1), ("LINE_V_CREAT", 1), ("SQUARE_ERASE_CREAT", 1),
        ("MedicalKit_OPEN", 1), ("SQUARE_ERASE_COURSE", 1), ("SQUARE_ERASE_DROP", 1), ("SQUARE_ERASE_SWAP", 1), ("SQUARE_ERASE_TRIGGER", 1),
        ("SUPER_BOMB_CREAT", 1), ("LINE_H_LIANSHENG", 1), ("SQUARE_ERASE_LIANSHENG", 1), ("LINE_V_SWAP", 1), ("LINE_V_DROP", 1),
    ];

    private readonly List<(string Name, int Count)> _preloadWindAnimList = [("COMBINE_COURSE", 5)];

    private readonly Queue<Action> _toMake = [];

    /// <summary>Queues the creation of the common views and effects at the end of the current frame.</summary>
    public IEnumerator Preload()
    {
        yield return new WaitEndOfFrame();
        if (!_elementCache.isFilled)
            foreach (string name in (string[])["Line_V", "Line_H", "Bomb", "Square_erase", "Color_erase"])
                _elementCache.FillPoolAsync(name, SpecialViews);
        Fill(_fxCache, _preloadFxList);
        Fill(_frameAnimCache, _preloadFrameAnimList);
        Fill(_frameWindAnimCache, _preloadWindAnimList);
        foreach (var sweep in ZTableManager.Instance.GetM3WindAnimConfig.entries)
            foreach (string clip in (string[])[sweep.NONE, sweep.LEFT, sweep.RIGHT, sweep.TOP, sweep.BOTTOM])
                _toMake.Enqueue(() => LoadUtil.Load(clip));
    }

    protected void OnFrame()
    {
        if (_toMake.Count == 0) return;
        long start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalSeconds < SecondsPerFrame && _toMake.TryDequeue(out var make)) make();
    }

    private static void Fill<T>(LRUPool<string, T> pool, List<(string Name, int Count)> list) where T : Component
    {
        if (pool.isFilled) return;
        foreach (var (name, count) in list) pool.FillPoolAsync(name, count);
    }

    private Action<string, Action<T>> MakeLater<T>(Func<string, T?> make) where T : Component => (name, made) => _toMake.Enqueue(() =>
    {
        if (make(name) is { } fresh && fresh != null) made(fresh);
    });
}
