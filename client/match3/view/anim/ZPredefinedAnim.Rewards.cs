/*
 * Plays the bonus-time flight of a remaining move, the hammer strike and the streak box with its
 * flying pieces. The public methods build their tweens up front, but fetch pooled effects and swap
 * views only in callbacks, when the animation is played. Secondary motion runs in sequences of its
 * own, linked to the scene object it moves, so the outer sequence has to wait with intervals of
 * matching length. The box also takes player input away while it is open, and must give it back on
 * either path.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Space = Cinderhold.ZEraseTweenExtension.Space;

namespace Cinderhold;

// Animations that start outside the board: remaining moves, the hammer, and the box for a winning streak.
public partial class ZPredefinedAnim
{
    /// <summary>
    /// Animates a remaining move in bonus time: it flies from the move counter to a piece, which is replaced by a special piece.
    /// </summary>
    public override IEraseAnim[]? BonusModeTurnSpecial(ZEraseElement oldElement, ZEraseElement newElement, float delay)
    {
        if (isEmptyAnim || _gameUI == null) return null;
        var counter = _runtimeData?.mode == ZMapMode.TIME ? _gameUI.GetLimitLabelTimePos() : _gameUI.GetLimitLabelMovePos();
        var from = _mapBoard.World2Local(counter);
        var to = new Vector3(newElement.coordinate.ToMapPosition(), 0);
        // The path bends through a point halfway across but already 70% of the way up or down.
        // From (0, 0) to (400, 1000) it passes (200, 700).
        var over = new Vector3((from.X + to.X) / 2, from.Y + (to.Y - from.Y) * 0.7f, 0);
        // Flight time grows with distance at 1200 local units per second and is capped at one
        // second: 600 units take 0.5 s, while 1800 units still take 1 s.
        float duration = Math.Min(1, Vector3.Distance(from, to) / 1200);
        // FlyMove runs separately, so the interval after it must equal the flight time for the
        // piece to change just as the trail arrives.
        return [Anim(Tweens.Sequence()
            .AppendInterval(delay)
            .AppendCallback(() => FlyMove(from, over, to, duration))
            .AppendInterval(duration)
            .AppendCallback(() =>
            {
                const string burstName = "fx_tihuan_baozha";
                if (ZEraseElementPool.Instance.GetFx(burstName, _mapBoard.currentMapGrid.effectRoot) is { } burst)
                {
                    burst.Transform.LocalPosition = to;
                    burst.StopPlay();
                    TweenDelay(() => ZEraseElementPool.Instance.PutFx(burstName, burst), 2);
                }
                // The swap stays outside the check for the burst, so the special piece appears
                // even when the pool has no effect to give.
                Replace(oldElement, newElement);
            }))];
    }

    /// <summary>
    /// Flies the pooled trail and returns it to the pool by itself. If no trail is available only
    /// the picture is missing, because the caller times the replacement independently.
    /// </summary>
    private void FlyMove(Vector3 from, Vector3 over, Vector3 to, float duration)
    {
        const string trailName = "FX_jiesuan_tuowei";
        AudioFacade.PlayOnce("stepsToFlyCoin");
        if (ZEraseElementPool.Instance.GetFx(trailName, _mapBoard.currentMapGrid.effectRoot) is not { } trail) return;
        trail.Transform.LocalPosition = from;
        trail.StopPlay();
        // The interval starts after the path has ended, so the trail is kept for twice the flight
        // time plus 0.5 s. A flight of 0.5 s returns it after 1.5 s, which lets its tail fade at
        // the target.
        Tweens.Sequence().WithLink(trail.SceneObject)
            .Append(trail.Transform.TweenLocalPath(TweenPath.Through([over, to]), duration))
            .AppendInterval(duration + 0.5f)
            .OnComplete(() => ZEraseElementPool.Instance.PutFx(trailName, trail));
    }

    public IEraseAnim? PlayShineToPosition(ZEraseElement e, float delay) => null;

    public override IEraseAnim? Hammer(ZCoordinate co, float duration)
    {
        if (isEmptyAnim || _gameUI == null) return null;
        var holder = _gameUI.GetHummer();
        const string sound = "m_one_erase";
        return Anim(Tweens.Sequence()
            .AppendCallback(() => FxWithDuration("HummerAnim_03", co, duration + 1, onBegin: hammer =>
            {
                // Switching the object off and on restarts whatever plays on activation, since the
                // effect may have been used before.
                hammer.SetActive(false);
                hammer.SetActive(true);
                hammer.Transform.Position = _gameUI.GetHammerPos();
                Tweens.Sequence().WithLink(hammer).AppendCallback(() => hammer.GetComponent<HammerAnim>()?.StartHammer(
                    _mapBoard.Coordinate2WordPos(co), null, () => _mapBoard.currentMapGrid.ShakeBoard("Hammer_MOVE")));
            }, parent: holder, reGet: true))
            .AppendCallback(() =>
            {
                ZEventManager.Send(GameEvents.PlaySound.Create(sound, 1, null, false));
                AudioFacade.PlayAudioByMetaMusicName(sound);
            }));
    }

    /// <summary>Animates the box for a winning streak: it flies in, opens, and distributes its special pieces over the board.</summary>
    /// <returns>The animation, or null if there is no box for this number of pieces. The caller must not wait for a box then.</returns>
    public override IEraseAnim[]? PlayLianshengFX(ZElementName[] names, List<ZCoordinate> coordinates)
    {
        if (isEmptyAnim || coordinates.Count is < 2 or > 4) return null;
        // Two, three or four pieces select box 1, 2 or 3, and the same number picks the matching
        // closing clip.
        int box = coordinates.Count - 1;
        return [Once(() =>
        {
            var input = ZEraseManager.Instance.eraseController;
            input?.SetInputSate(false);
            // Set by the begin callback, so that the check after the call can tell whether OpenBox
            // has taken over the duty to give input back.
            bool shown = false;
            FxWithPosDuration($"mid_box_0{box}", new Vector2(Config.BOX_FLY_START_X_OFFSET, Config.BOX_FLY_START_Y_OFFSET),
                Config.BOX_ANIM_TOTLE_DURATION, onBegin: fx =>
            {
                shown = true;
                OpenBox(fx, $"Ui_game_box_close_0{box}", names, coordinates, () => input?.SetInputSate(true));
            }, reGet: true);
            // Without a box no sequence would reach the callback that enables input, so it is
            // enabled here at once.
            if (!shown) input?.SetInputSate(true);
        })];
    }

    /// <summary>
    /// Runs the box from opening to closing. Input returns in the last callback, so steps added
    /// after the closing interval no longer block the player.
    /// </summary>
    private void OpenBox(SceneObject box, string closeClip, ZElementName[] names, List<ZCoordinate> coordinates, Action giveInputBack)
    {
        var animator = box.GetComponentInChildren<Animator>();
        // A box without this child yields an empty list: nothing flies, but the sequence still
        // closes the box and gives input back.
        var items = box.Transform.Find("boxRoot")?.Children ?? [];
        // Children are matched to the pieces by name, and OfType drops names without a match. The
        // result can therefore be shorter than the coordinates, which is why the loop below takes
        // the smaller count.
        Transform[] flying = [.. names.Select(name => items.FirstOrDefault(item => item.Name == GetNameByEnum(name))).OfType<Transform>()];
        // Only the first interval is converted by Seconds; the other two settings are used as
        // seconds directly.
        Tweens.Sequence().WithLink(box)
            .AppendInterval(Seconds(Config.BOX_FIRST_FLY_DURATION_SEG))
            .AppendCallback(() =>
            {
                for (int i = 0; i < Math.Min(flying.Length, coordinates.Count); i++) FlyOutOfBox(flying[i], coordinates[i], i);
            })
            .AppendInterval(Config.BOX_PRE_FLY_AFTER_DURATION)
            .AppendCallback(() =>
            {
                if (animator == null) return;
                animator.Play(closeClip, normalizedTime: 0);
                animator.Speed = 1;
            })
            .AppendInterval(Config.BOX_CLOSE_ANIM_DURATION)
            .AppendCallback(() =>
            {
                giveInputBack();
                // Freezes the animator on the pose reached when the closing time is over.
                if (animator != null) animator.Speed = 0;
            });
    }

    /// <summary>
    /// Starts are staggered by index: item 0 plays its clip at 0 and leaves after one wait, item 1
    /// plays at one wait and leaves after two. An item thus lands at wait * (index + 1) + duration.
    /// </summary>
    private void FlyOutOfBox(Transform item, ZCoordinate co, int index)
    {
        float wait = Seconds(Config.BOX_PRE_FLY_DELAY_SEG), duration = Config.BOX_PRE_FLY_DURATION;
        Tweens.Sequence().WithLink(item.SceneObject)
            .AppendInterval(wait * index)
            .AppendCallback(() => item.GetComponent<ClipPlayer>()?.Play())
            .AppendInterval(wait)
            .AppendCallback(() =>
            {
                foreach (var stars in item.Find("FX_liansheng_star")?.GetComponentsInChildren<ParticleSystem>() ?? [])
                {
                    stars.Stop();
                    stars.Play();
                }
                // The curve, rotation and scale tweens run beside the sequence with one shared
                // duration, and the interval that follows holds back the landing until they end.
                // The target is a world position, hence Space.World.
                var way = item.DoBezier(Config.BOX_PRE_FLY_VECTOR_1, Config.BOX_PRE_FLY_VECTOR_2, _mapBoard.Coordinate2WordPos(co), duration, Space.World);
                if (Config.BOX_FlyTargetCurve != null) way.WithEase(Config.BOX_FlyTargetCurve);
                item.TweenLocalRotation(new Vector3(0, 0, Config.BOX_PRE_FLY_FINAL_Z_ROTATION), duration);
                item.TweenScale(Config.BOX_PRE_FLY_FINAL_SCALE, duration);
            })
            .AppendInterval(duration)
            .AppendCallback(() => LandFromBox(item))
            .AppendInterval(Config.BOX_CREATE_ANIM_DURATION)
            .AppendCallback(() => item.SceneObject.SetActive(false));
    }

    /// <summary>
    /// Plays the landing animation named after the item, and the item's own clip again after a
    /// delay. The caller hides the item afterwards.
    /// </summary>
    private static void LandFromBox(Transform item)
    {
        string clip = item.Name + "_LIANSHENG";
        ZEraseElementPool.Instance.GetFrameAnimTemplate(clip, item, null, null, landing =>
        {
            LoadUtil.PlayAnimation(landing.SceneObject, clip);
            landing.Play();
        }, null, 3);
        Tweens.Call(Config.BOX_FINAL_ANIM_DELAY, () => item.GetComponent<ClipPlayer>()?.Play()).WithLink(item.SceneObject);
    }
}
