/*
 * Chains sounds, effects and view changes into tween sequences for columns that lose segments, key
 * holders, cookie jars, dishes and the bubble machine. A typical method asks ViewToBreak for the
 * element's view, returns null when there is none, and otherwise returns its sequence wrapped in a
 * ZTweenAnim. Work outside the returned sequence runs in a second one, linked to a view or to
 * _mapBoard, and the returned one does not wait for it. An element's own view usually goes back
 * through ReleaseElementView in the last callback, after the steps that still use it.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Animations of obstacles that play a longer scene when they are hit.
public partial class ZPredefinedAnim
{
    /// <summary>
    /// Sink is the length of the sinking tween. The other three are waits that add up: segments are
    /// hidden after Close, the head effect starts at Close + HeadFx, and the view is released at
    /// Close + HeadFx + HeadClose. The last two count only for the final hit.
    /// </summary>
    private readonly record struct PitchTimes(float Sink, float Close, float HeadFx, float HeadClose);

    public override IEraseAnim[]? LoggerErase(ZEraseLoggerElement e) => ShortenBy(e, "fx_feller_1_break", "fx_feller_2_break",
        new(Config.LOGGER_BREAK_DURATION, Config.LOGGER_BODY_BREAK_DELAY, Config.LOGGER_HEAD_BREAK_FX_DELAY, Config.LOGGER_HEAD_BREAK_DELAY));

    public override IEraseAnim[]? MetalTubeErase(ZEraseMetalTubeElement e) => ShortenBy(e, "fx_metal_1_break", "fx_metal_break_3",
        new(Config.TUBE_BREAK_DURATION, Config.TUBE_BODY_BREAK_DELAY, Config.TUBE_HEAD_BREAK_FX_DELAY, Config.TUBE_HEAD_BREAK_DELAY));

    /// <summary>
    /// Animates a column that loses segments: it sinks by one cell, and its lowest segments are hidden. The last hit also removes
    /// the head.
    /// </summary>
    private IEraseAnim[]? ShortenBy(ZErasePitchedElement? e, string breakFx, string headFx, PitchTimes times)
    {
        if (ViewToBreak<ZErasePitchedElementView>(e) is not { rootTrans: { } column } view) return null;
        // GetEraseNum is used as the number of segments that remain, so lost is counted from the
        // full height and not from the previous hit. With Pitches 5 and 3 remaining, lost is 2 and
        // children 0 and 1 are hidden; at 2 remaining, children 0 to 2 are hidden, the first two
        // of them again, which changes nothing.
        int left = e!.GetEraseNum(), lost = e.Pitches - left;
        var center = _mapBoard.Element2CenterPos(e);

        // The resting height is kept in the view and lowered once per call, instead of being read
        // from the column. A hit that comes while the column is still sinking therefore aims one
        // full cell below the earlier goal, not below a halfway position.
        view.resultTransPosY -= ZEraseDefine.CELL_SIZE;
        if (view.fxHuoyan != null)
        {
            view.fxHuoyan.SetActive(true);
            view.fxHuoyan.GetComponent<ParticleSystem>()?.Play();
        }
        if (view.tubeShakeAnim != null) view.tubeShakeAnim.Play("fx_metal_crack");
        if (view.headerShakeAnim != null) view.headerShakeAnim.Play("fx_metal_crack_02");

        var sequence = Tweens.Sequence()
            .AppendCallback(() =>
            {
                FxWithPosDuration(breakFx, center, Config.Fx_Max_Duration);
                // Started inside a callback, this tween adds no time to the sequence. The wait
                // that follows runs from the same moment, so segments can be hidden before or
                // after the column has come to rest, depending on Close and Sink.
                column.TweenLocalY(view.resultTransPosY, times.Sink).WithEase(Ease.OutSine);
            })
            .AppendInterval(times.Close)
            .AppendCallback(() =>
            {
                // The second bound keeps the loop within the children that the column really has.
                for (int i = 0; i < lost && i < column.ChildCount; i++) column.GetChild(i).SceneObject.SetActive(false);
            });
        if (left < 1)
            sequence
                .AppendInterval(times.HeadFx)
                .AppendCallback(() => FxWithPosDuration(headFx, center, Config.Fx_Max_Duration))
                .AppendInterval(times.HeadClose)
                .AppendCallback(() =>
                {
                    view.SetVisiable(false);
                    ReleaseElementView(e, true);
                });
        // Called while the sequence is being built, so it does not wait for the sinking or for the
        // head to break.
        CountAtOnce(e);
        return [new ZTweenAnim(sequence)];
    }

    /// <summary>
    /// Animates a key that flies to its target display. The remaining holder is another element with its own view, which stays
    /// until the whole group is open.
    /// </summary>
    public override IEraseAnim[]? KeyHolderErase(ZEraseKeyHolderElement e)
    {
        if (ViewToBreak<ZEraseKeyHolderView>(e) is not { } view) return null;
        // Runs beside the returned sequence and is linked to the view, because its callback is a
        // method of that view and must not run after the view is destroyed.
        Tweens.Sequence().AppendInterval(Config.KEYHOLDER_ACTIVE_DELAY).AppendCallback(view.OnItemEraseShow).WithLink(view);
        var co = e.coordinate;
        return [new ZTweenAnim(Tweens.Sequence()
            .AppendCallback(() =>
            {
                PlayAudio("m_bread");
                FxWithDuration("fx_keyholder", co, Config.KEYHOLDER_FLY_DURATION);
            })
            .AppendInterval(Config.KEYHOLDER_FLY_CREATE_DELAY)
            .AppendCallback(() =>
            {
                FlyFromCell(e);
                ReleaseElementView(e, true);
            }))];
    }

    /// <summary>
    /// Opens a complete group. An element that is already a KeyHolderCrush starts nothing. Crushed
    /// members lose their views immediately, while the view of e stays for the group delay, since
    /// OnGroupEraseShow still needs it.
    /// </summary>
    public override IEraseAnim[]? KeyHolderEraseGroup(ZEraseKeyHolderElement e, List<ZEraseElement> groupList)
    {
        if (e.name == ZElementName.KeyHolderCrush || ViewToBreak<ZEraseKeyHolderView>(e) is not { } view) return null;
        foreach (var member in groupList)
            if (member.name == ZElementName.KeyHolderCrush)
                ReleaseElementView(member, true);
        return [new ZTweenAnim(Tweens.Sequence()
            .AppendInterval(Config.KEYHOLDER_GROUP_BREAK_DELAY)
            .AppendCallback(() =>
            {
                view.OnGroupEraseShow();
                // The break effect needs only the member's coordinate, so it also appears for the
                // crushed members whose views are already released.
                foreach (var member in groupList) PlayBreak(member, "fx_keybreak");
                ReleaseElementView(e, true);
            }))];
    }

    /// <summary>Shows an opened holder at once, without an animation.</summary>
    public IEraseAnim[]? CreateKeyHolderCrush(ZEraseElement? e)
    {
        if (e != null) CreateElementView(e);
        return null;
    }

    /// <summary>
    /// Animates a cookie that jumps out of the jar and flies to its target display. The animation runs by itself, so the returned
    /// array is empty.
    /// </summary>
    public override IEraseAnim[]? CookieJar(ZEraseCookieJarElement e)
    {
        if (ViewToBreak<ZEraseCookieJarView>(e) is not { } view) return null;
        PlayAudio("m_bread");
        Tweens.Sequence()
            .AppendCallback(() =>
            {
                PlayAudio("m_bread");
                view.PlayBornCookieAnim();
                // The effect lives for both delays together: the cookie jumps during the first,
                // and FlyFromCell starts the flight to the target when that one ends. HideCookie
                // switches the cookie off at the finish, so the next user of this effect does not
                // show it.
                FxWithDuration(Config.COOKIE_ERASE_FLYFX_NAME, e.coordinate, Config.COOKIE_FLY_CREATE_DELAY + Config.COOKIE_FLY_DELAY,
                    onBegin: JumpOut, onFinish: HideCookie);
            })
            .AppendInterval(Config.COOKIE_FLY_CREATE_DELAY)
            .AppendCallback(() =>
            {
                PlayAudio("m_bread");
                FlyFromCell(e);
            }).WithLink(view);
        return [];
    }

    /// <summary>
    /// Looks for a child that has the same name as the effect itself; without it the effect plays
    /// with no cookie. Scale, height and rotation change together over the same time, and X stays
    /// as it is.
    /// </summary>
    private static void JumpOut(SceneObject fx)
    {
        if (fx.Transform.Find(Config.COOKIE_ERASE_FLYFX_NAME) is not { } cookie) return;
        float seconds = Config.COOKIE_CHANGE_TIME;
        cookie.SceneObject.SetActive(true);
        // From sets the starting value explicitly, so the jump does not depend on the pose that an
        // earlier jump left in the effect.
        cookie.TweenScale(Config.COOKIE_JUMP_END_SCALE, seconds).From(new Vector3(Config.COOKIE_JUMP_START_SCALE));
        cookie.TweenLocalPosition(new Vector3(cookie.LocalPosition.X, Config.COOKIE_FLY_POS_END, 0), seconds)
            .From(new Vector3(cookie.LocalPosition.X, Config.COOKIE_FLY_POS_START, 0));
        cookie.TweenLocalRotation(new Vector3(0, 0, Config.COOKIE_FLY_ROTATE_END), seconds).From(new Vector3(0, 0, Config.COOKIE_FLY_ROTATE_START));
    }

    // Breaking jars and opening cages use the same effect, but without the cookie.
    private static void HideCookie(SceneObject fx) => fx.Transform.Find(Config.COOKIE_ERASE_FLYFX_NAME)?.SceneObject.SetActive(false);

    /// <summary>Animates all jars breaking one after another when the target has been reached.</summary>
    public override IEraseAnim[]? CookieJarBroken(ZEraseCookieJarElement e, List<ZEraseElement> cookieJarList)
    {
        // Only the view of e decides whether the scene plays. The jars of the list are then
        // released together after one delay, independent of how far the returned sequence has
        // come. The link is to the board, because the jar views themselves go away here.
        if (ViewToBreak<ZEraseCookieJarView>(e) == null) return null;
        Tweens.Sequence().AppendInterval(Config.COOKIE_ERASE_CLOSE_DELAY).AppendCallback(() =>
        {
            foreach (var jar in cookieJarList) ReleaseElementView(jar, true);
        }).WithLink(_mapBoard);
        var sequence = Tweens.Sequence().AppendInterval(Config.COOKIE_GROUP_ERASE_FX_DELAY);
        // The wait follows the callback, so the first jar breaks right after the group delay, the
        // second one COOKIE_BROKEN_PRE_FX_DELAY later and the third two such delays later. The
        // sequence grows with the number of jars; an empty list leaves only the group delay.
        foreach (var jar in cookieJarList)
            sequence.AppendCallback(() => PlayBreak(jar, Config.COOKIE_ERASE_CLOSEFX_NAME)).AppendInterval(Config.COOKIE_BROKEN_PRE_FX_DELAY);
        return [new ZTweenAnim(sequence)];
    }

    /// <summary>
    /// Shared by key holders and cookie jars, which therefore have the same sound and effect
    /// duration.
    /// </summary>
    private void PlayBreak(ZEraseElement e, string fx)
    {
        PlayAudio("m_bread");
        FxWithDuration(fx, e.coordinate, Config.KEYHOLDER_GROUP_BREAK_DURATION);
    }

    /// <summary>Removes a plant from the dish.</summary>
    public override IEraseAnim[]? DishErase(ZEraseDishElement e, float delay)
    {
        if (ViewToBreak<ZEraseDishView>(e) is not { } view) return null;
        // CurrentLevel serves as both the index of the plant to hide and the number still left. At
        // 2, child 2 is hidden and the dish stays; at 0, child 0 is hidden and the dish disappears
        // too. The plant's position is read first, because the effect is moved there from the
        // middle of the cell.
        int left = e.CurrentLevel;
        var place = view.GetDishChild(left).Position;
        view.ActiveChild(left, false);

        var sequence = Tweens.Sequence().AppendCallback(() =>
        {
            FxWithDuration(e.cfg.EraseFx, e.coordinate, 2, onBegin: fx => fx.Transform.Position = place);
            if (left >= 1) PlayClip(e, "Dish_Click", underLayers: false);
            PlayAudio(left >= 1 ? "m_plant_1" : "m_plant_2");
        });
        if (left < 1)
            sequence
                .AppendCallback(() => PlayClip(e, "Dish_Disappear", underLayers: false))
                .AppendInterval(Config.DISH_BOX_BROKEN_DELAY)
                .AppendCallback(() => ReleaseElementView(e, true));

        const float countDelay = 0.5f;
        var target = ZTargetHelper.GetTarget(ZElementName.PLANT);
        // The display rises half a second later in a sequence of its own. It is linked to the
        // board, so releasing the dish's view does not cancel the count, and the goal is looked up
        // only when the delay has passed.
        Tweens.Sequence().AppendInterval(countDelay).AppendCallback(() =>
        {
            if (_runtimeData?.goal.HasTarget(target) == true) IncreaseTargetDisplay(target);
        }).WithLink(_mapBoard);
        return [new ZTweenAnim(sequence)];
    }

    /// <summary>
    /// Has two independent halves: the machine shows its level if it has a view, and the bubbles
    /// fly even if it has none. A null bubbleTargets means that only the level changes.
    /// </summary>
    public override void BubbleMachineErase(ZEraseElement e, ZEraseElement?[]? bubbleTargets, uint flight)
    {
        if (isEmptyAnim) return;
        if (ViewOf<ZEraseBubbleMachineView>(e) is { } view)
        {
            int level = e.GetCommonValue(ZEraseElement.CommonIntKey.LEVEL);
            // At the highest level ShowLevel is handed to the clip as a callback; at lower levels
            // the new level is shown at once, while the clip plays.
            if (level == e.MaxLevel)
            {
                view.PlayAnimation("BubbleMachine_Trigger2", () => view.ShowLevel(level));
            }
            else
            {
                PlayAudio("m_bubblemaker_water");
                view.PlayAnimation("BubbleMachine_Trigger1");
                view.ShowLevel(level);
            }
        }
        if (bubbleTargets == null) return;

        PlayAudio("m_bubblemaker_bubble");
        float seconds = Seconds(flight);
        var cells = e.GetCoordinates();
        for (int i = 0; i < bubbleTargets.Length; i++)
        {
            if (bubbleTargets[i] is not { } target) continue;
            // Bubbles start from the machine's cells in order, and surplus ones share the last
            // cell: with 4 cells and 6 targets, bubbles 3, 4 and 5 start from cell 3. Empty slots
            // are skipped but still use up their index.
            FxWithDuration(FlyTarget_, cells[Math.Min(i, cells.Length - 1)], seconds + 0.05f, onBegin: bubble =>
            {
                // A target with a view is followed, since it may move during the flight; otherwise
                // the bubble goes to the target's cell. The choice is made when the effect begins.
                if (target.view != null) bubble.Transform.DoElementChase(target, seconds);
                else bubble.Transform.DOLocalMove(target.coordinate.ToMapPosition(), seconds);
                ShowThrown(bubble, ZElementName.BUBBLE)?.FlyUpWithDuration(seconds, ThrowHeight, _mapBoard);
            });
        }
    }
}
