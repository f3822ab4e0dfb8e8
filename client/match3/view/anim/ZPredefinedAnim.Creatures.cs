using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Animations of zombies, cages, balloons, birds and penguins.
public partial class ZPredefinedAnim
{
    public override void ZombieEraseByLevel(ZEraseZombieBaseElement e) =>
        CrackFigure(e, GetCurZombieFxName("zombie", e.CurrentLevel));

    public override IEraseAnim[]? ZombieErase(ZEraseZombieBaseElement e) =>
        Break<ZEraseZombieBaseView>(e, Config.ZOMBIE_ERASE_FX_NAME_1, Config.JAR_ERASE_CLOSE_DELAY);

    public override void ZombieStrongEraseByLevel(ZEraseZombieStrongElement e) =>
        CrackFigure(e, GetCurZombieFxName("zombieStrong", e.CurrentLevel));

    public override IEraseAnim[]? ZombieStrongErase(ZEraseZombieStrongElement e) =>
        Break<ZEraseZombieStrongView>(e, Config.ZOMBIESTRONHG_ERASE_FX_NAME_1, Config.JAR_ERASE_CLOSE_DELAY);

    /// <summary>
    /// Returns the name of the effect for a hit after which a zombie has this many levels left, or an empty string for other names
    /// and levels.
    /// </summary>
    /// <param name="zombieName">The kind of zombie: "zombie" or "zombieStrong".</param>
    public static string GetCurZombieFxName(string zombieName, int lv) => zombieName switch
    {
        "zombie" => At(lv - 1, Config.ZOMBIE_ERASE_FX_NAME_2, Config.ZOMBIE_ERASE_FX_NAME_1),
        "zombieStrong" => At(lv - 1, Config.ZOMBIESTRONHG_ERASE_FX_NAME_2, Config.ZOMBIESTRONHG_ERASE_FX_NAME_1),
        _ => "",
    };

    private void CrackFigure(ZEraseElement e, string fx)
    {
        if (ViewOf<ZEraseZombieBaseView>(e) is { } view) Crack(e, fx, 0, () => view.InitShowStyles(e.CurrentLevel));
    }

    public override void HostageCageEraseAnim(ZEraseElement e)
    {
        if (ViewToBreak<ZEraseHostageCageView>(e) is not { } view) return;
        string fx = At(e.CurrentLevel, Config.HOSTAGE_ERASE_FX_NAME_1, Config.HOSTAGE_ERASE_FX_NAME_2,
            Config.HOSTAGE_ERASE_FX_NAME_3, Config.HOSTAGE_ERASE_FX_NAME_4);
        var place = GetHostageFxPos(e);
        Tweens.Sequence()
            .AppendCallback(() =>
            {
                PlayClip(e, "Dish_Click", underLayers: false);
                FxWithPosDuration(fx, place, Config.Fx_Max_Duration);
            })
            .AppendInterval(Config.PUNKAH_LV_CLOSE_DELAY)
            .AppendCallback(() => view.RefreshLvRoot(e.CurrentLevel)).WithLink(view);
    }

    public override IEraseAnim[]? HostageCageFinalEraseAnim(ZEraseElement e) => ViewToBreak<ZEraseHostageCageView>(e) == null
        ? null
        : BreakAndFly(e, Config.HOSTAGE_ERASE_FX_NAME_1, GetHostageFxPos(e), Config.HOSTAGE_ERASE_FLYFX_NAME, Config.HOSTAGE_FLY_CREATE_DELAY);

    /// <summary>Returns the position of the layer that was removed last.</summary>
    public Vector2 GetHostageFxPos(ZEraseElement e) =>
        _mapBoard.Element2CenterPos(e) + new Vector2(0, e.CurrentLevel switch { 2 => -HalfCell, 3 => HalfCell, _ => 0 });

    /// <summary>Animates a bursting balloon.</summary>
    public override void BallonBoxEraseByLevel(ZEraseBalloonBoxElement e, int eraseElementColor)
    {
        if (ViewOf<ZEraseBalloonBoxView>(e) is not { } view) return;
        int level = e.CurrentLevel;
        string fx = "fx_balloon_crack_" + e.BallColorFlag.ToString().ToLowerInvariant();
        var place = _mapBoard.ElementChildPos(new Vector3(view.GetBallPos(level), 0)).XY();
        Tweens.Sequence()
            .AppendCallback(() =>
            {
                PlayClip(e, e.cfg.EraseAnim, underLayers: false);
                if (view.ShockAnim != null && !view.ShockAnim.IsPlaying) view.ShockAnim.Play();
                FxWithPosDuration(fx, place, Config.BirdsNest_Fx_Max_Duration);
            })
            .AppendInterval(Config.BALLOON_CRACK_DELAY)
            .AppendCallback(() => view.RefreshBallList(level)).WithLink(view);
        CountAtOnce(e);
    }

    public override IEraseAnim[]? BalloonBoxErase(ZEraseBalloonBoxElement e, int eraseElementColor)
    {
        if (ViewToBreak<ZEraseBalloonBoxView>(e) is not { } view) return null;
        var center = _mapBoard.Element2CenterPos(e);
        CountAtOnce(e);
        return [Once(() =>
        {
            PlayClip(e, e.cfg.EraseAnim, underLayers: false);
            FxWithPosDuration("fx_balloon_crack_box", center, Config.BirdsNest_Fx_Max_Duration);
            view.SetVisiable(false);
            ReleaseElementView(e, true);
        })];
    }

    /// <summary>Changes the balloons to their next color after a move. The rules change the color of the boxes afterwards.</summary>
    public override void MoveChangedBalloonBoxAction()
    {
        if (_runtimeData == null) return;
        foreach (var box in _runtimeData.mapData.balloonBoxElementList) BallonBoxChangeColor(box);
    }

    public void BallonBoxChangeColor(ZEraseBalloonBoxElement box)
    {
        if (ViewOf<ZEraseBalloonBoxView>(box) is { } view)
            Tweens.Sequence().AppendInterval(Config.BALLOON_CHANGE_COLOR_DELAY).AppendCallback(view.RefreshBallColor).WithLink(view);
    }

    /// <summary>
    /// Returns the animation of a jumping penguin. The array is empty if the penguin has no view; the result is null if the view
    /// does not show a penguin.
    /// </summary>
    public IEraseAnim[]? PenguinJumpAnim(ZErasePenguinElement e)
    {
        if (isEmptyAnim) return null;
        if (e.view == null) return [];
        if (ViewOf<ZErasePenguinView>(e) == null) return null;
        // The penguin may leave the board during the delay, and its view then goes back to the pool.
        return [Anim(Tweens.Sequence()
            .AppendInterval(Config.PENGUIN_CHECK_NULL_DELAY)
            .AppendCallback(() => ViewOf<ZErasePenguinView>(e)?.PlayJumpAnim()))];
    }

    public override IEraseAnim? PenguinCollectAnim(ZEraseElement e) => Collect(e);

    public override IEraseAnim? BirdCollectAnim(ZEraseElement e) => Collect(e);

    private IEraseAnim? Collect(ZEraseElement? e)
    {
        if (isEmptyAnim || e == null) return null;
        PlayAudio("m_drop_collect");
        return CollectionFlyToTargetAnim(e, _mapBoard.Coordinate2WordPos(e.coordinate), true, 0);
    }

    public override IEraseAnim? PenguinEraseAnim(ZEraseElement e) => LeaveBoard(e);

    public override IEraseAnim? BirdEraseAnim(ZEraseElement e) => LeaveBoard(e);

    private IEraseAnim? LeaveBoard(ZEraseElement? e)
    {
        if (isEmptyAnim || e == null) return null;
        var sequence = Tweens.Sequence();
        AppendCommonErase(e, sequence, false).AppendEraseFx(e);
        return new ZTweenAnim(sequence);
    }
}
