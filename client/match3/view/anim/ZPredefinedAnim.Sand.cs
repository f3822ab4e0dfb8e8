/*
 * Animates sand, spread sand and gardens: wearing down, being erased and being created. The
 * methods return null when animations are off, and otherwise a sequence whose callbacks change
 * views and target counters during playback. Erasing counts a target up, while creating sand calls
 * SyncTargetNeedDisplay, because new sand changes how much is needed.
 */
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

// Animations of the layers below the pieces and of the elements that create them.
public partial class ZPredefinedAnim
{
    public override IEraseAnim[]? SandLevelDown(ZEraseElement oldElement, ZEraseElement newElement, float delay) => isEmptyAnim
        ? null
        : [Once(() =>
        {
            PlayAudio("m_ceramic");
            // The effect follows the level that is being removed, so it is taken from the old
            // element: SAND_L3 plays fx_sand3 whatever replaces it.
            FxWithDuration(SandFxOf(oldElement.name), oldElement.coordinate, 4);
            Replace(oldElement, newElement);
        })];

    public override IEraseAnim[]? SandErase(ZEraseElement? e)
    {
        if (isEmptyAnim || e == null) return null;
        const float countDelay = 0.1f;
        // Looked up while the animation is built, because the counter goes up 0.1 s after the
        // element's view has been released.
        var target = ZTargetHelper.GetTarget(e.name);
        return [new ZTweenAnim(Tweens.Sequence()
            .AppendCallback(() =>
            {
                FxWithDuration(SandFxOf(e.name), e.coordinate, 2);
                PlayAudio("m_ceramic");
                ReleaseElementView(e, true);
            })
            .AppendInterval(countDelay)
            .AppendCallback(() => IncreaseTargetDisplay(target)))];
    }

    private static string SandFxOf(ZElementName name) => name switch
    {
        ZElementName.SAND_L1 => "fx_sand1",
        ZElementName.SAND_L2 => "fx_sand2",
        ZElementName.SAND_L3 => "fx_sand3",
        ZElementName.SPREAD_SAND => "fx_sand4",
        ZElementName.FLOWER_POT_SAND => "fx_sand5",
        _ => "",
    };

    public override IEraseAnim[]? SpreadSandErase(ZEraseElement? e) => isEmptyAnim || e == null
        ? null
        : [Once(() =>
        {
            // Counts at once, unlike SandErase, and with a fixed target, so no lookup by name is
            // needed.
            IncreaseTargetDisplay(ZLvTarget.SPREAD_SAND);
            PlayAudio("m_cross_sand_clear");
            ReleaseElementView(e, true);
            FxWithDuration("FX_guojiang", e.coordinate, 4);
        })];

    public override IEraseAnim[]? GenSpreadSand(ZEraseElement e, float delay)
    {
        if (isEmptyAnim) return null;
        float duration = Seconds(Config.SPREAD_GEN_SEG);
        return [new ZTweenAnim(Tweens.Sequence()
            .AppendCallback(() => FxWithDuration("fx_spread_sand", e.coordinate, duration))
            .AppendInterval(duration * 3 / 4)
            .AppendCallback(() =>
            {
                CreateElementView(e);
                SyncTargetNeedDisplay(ZLvTarget.SPREAD_SAND);
            }))];
    }

    /// <summary>
    /// Creates no view; it plays the garden's effect and refreshes the counter of SAND, not that of
    /// SPREAD_SAND.
    /// </summary>
    public override IEraseAnim[]? GardenGenSpreadSand(ZEraseElement e, float delay)
    {
        if (isEmptyAnim) return null;
        float duration = Seconds(Config.SPREAD_GEN_SEG);
        return [new ZTweenAnim(Tweens.Sequence()
            .AppendCallback(() => FxWithDuration("fx_garden_spand", e.coordinate, duration, delay))
            .AppendInterval(duration * 3 / 4)
            .AppendCallback(() => SyncTargetNeedDisplay(ZLvTarget.SAND)))];
    }

    public override IEraseAnim[]? FlowerPotGenSpreadSand(ZEraseElement e, float delay)
    {
        if (isEmptyAnim) return null;
        // The effect's length is converted by Seconds, but the wait before the view is created is
        // a setting already in seconds. Keep the units apart when tuning them.
        return [new ZTweenAnim(Tweens.Sequence()
            .AppendCallback(() => FxWithDuration("fx_flower_Pot_spand", e.coordinate, Seconds(Config.ELEMENT_GEN_SPREAD_GEN_SEG)))
            .AppendInterval(Config.FLOWERPOT_CREATE_VIEW_DELY)
            .AppendCallback(() =>
            {
                CreateElementView(e);
                SyncTargetNeedDisplay(ZLvTarget.SAND);
            }))];
    }

    /// <param name="cells">The cells to which the sand spreads. The list is filled later, so it is read when the animation is
    /// played.</param>
    public override IEraseAnim[]? SpreadSandJarErase(ZEraseElement e, List<ZCoordinate> cells) => isEmptyAnim
        ? null
        : [Once(() =>
        {
            // An empty list means that no new sand will follow, so the counter is refreshed here.
            // Otherwise it is left alone, and GenSpreadSand refreshes the same target when it
            // creates sand.
            if (cells.Count == 0) SyncTargetNeedDisplay(ZLvTarget.SPREAD_SAND);
        })];

    /// <summary>
    /// The effect's name ends in the highest level, not the current one: a jar with MaxLevel 3 uses
    /// FX_jam_bag3 at every step.
    /// </summary>
    public override IEraseAnim[]? ModifySpreadSandJar(ZEraseElement oldElement, ZEraseElement newElement, float delay) =>
        ModifyWithFx(oldElement, newElement, "FX_jam_bag" + oldElement.MaxLevel, delay, "m_carpet_break");

    public override IEraseAnim? EraseGarden(ZEraseElement? e)
    {
        if (isEmptyAnim || e == null) return null;
        // Both helpers below append to this one sequence, so their order is the playing order:
        // first the effect at the element's middle, then the counting, then the common erase.
        var sequence = Tweens.Sequence()
            .AppendCallback(() => FxWithPosDuration(e.cfg.EraseFx, e.GetElementMidPos(e.coordinate), 3, Config.Normal_Element_Erase_Broken_Delay_Time));
        AppendIncreaseTarget(e, sequence);
        AppendCommonErase(e, sequence, false);
        return new ZTweenAnim(sequence);
    }
}
