/*
 * Animates elements and pieces thrown across the board, from generators, nests and collectors to a
 * cell or a curtain. The methods create the fx_fly_target effect and, in its onBegin callback, set
 * the path, the picture and the height of the throw. ShowThrown supplies the picture for
 * generators and nests, while CommonCollectFlyAnim sets up its own and also serves CurtainFlyAnim.
 * Durations arrive in ticks or from the configuration, and small fixed offsets in seconds let the
 * landing effect start just before the piece arrives.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;
using GameEvents;
using Space = Cinderhold.ZEraseTweenExtension.Space;

namespace Cinderhold;

// Animations of elements that fly from one cell to another.
public partial class ZPredefinedAnim
{
    private const string FlyTarget_ = "fx_fly_target";
    /// <summary>
    /// A throw of 40 ticks rises by 256. Heights grow in proportion to the ticks, so 20 ticks give
    /// 128 and 60 ticks give 384.
    /// </summary>
    private const float UsualThrowTicks = 40, ThrowHeight = 256;

    /// <summary>Animates a generator that sends a new element to a cell.</summary>
    public override IEraseAnim? UniversalFlyToTargetAnim(ZEraseElement e, ZEraseElement targetElement, ZElementName gen, int flyFrame)
    {
        // Positions and duration are fixed here, before the sequence plays. The burst at the
        // target starts 0.08 seconds before the flight ends and hides the change from the flying
        // icon to the new element; the effect itself lasts 0.06 seconds longer than the flight.
        if (isEmptyAnim) return null;
        var to = new Vector3(targetElement.coordinate.ToMapPosition(), 0);
        var from = new Vector3(e.coordinate.ToMapPosition() + new Vector2(0, Config.UniversalTransmitOffsetPosY), 0);
        float duration = Seconds(flyFrame);
        return Anim(Tweens.Sequence()
            .AppendCallback(() =>
            {
                PlayAudio("m_gift_box");
                FxWithPosDuration("FX_gift_1", from.XY(), 0.1f);
                FxWithPosDuration(FlyTarget_, from.XY(), duration + 0.06f, onBegin: Throw);
            })
            .AppendInterval(duration - 0.08f)
            .AppendCallback(() => FxWithDuration("fx_tihuan_baozha", targetElement.coordinate, 2)));

        void Throw(SceneObject flying)
        {
            var place = flying.Transform;
            place.LocalScale = new Vector3(Config.UniversalTransmitScale);
            // The icon reaches its full size after a fraction of the flight, given by
            // UniversalTransmitScaleDuration. The path's side depends on whether the target lies
            // to the right, and a target straight above or below counts as right.
            place.TweenScale(1, duration * Config.UniversalTransmitScaleDuration).WithEase(Ease.InCubic);
            place.DoSimpleBezier(from, to, duration, 0.3f, to.X >= from.X, Space.Self);
            ShowThrown(flying, gen)?.FlyUpWithDuration(duration, flyFrame / UsualThrowTicks * ThrowHeight, _mapBoard);
        }
    }

    /// <summary>Animates a nest that throws a new element onto a cell. The view of the nest is released.</summary>
    public override IEraseAnim? BirdsNestFlyToTargetAnim(ZEraseElement e, ZCoordinate co, ZElementName gen)
    {
        if (isEmptyAnim) return null;
        Vector2 from = e.coordinate.ToMapPosition(), to = co.ToMapPosition();
        // Distance affects only the height here: ThrowTicks returns 40 to 60, so the nest throws
        // between 256 and 384 high. The duration comes from the configuration and is the same for
        // near and far cells.
        float height = ThrowTicks(from, to) / UsualThrowTicks * ThrowHeight;
        float duration = Seconds(Config.BirdsNest_Element_Fly_Time_Seg) + Config.BirdsNest_Erase_Fly_Delay;
        return Anim(Tweens.Sequence()
            .AppendCallback(() =>
            {
                // The nest goes first, so it is no longer visible while its element flies. The
                // later steps use only positions and cells, not the view.
                ReleaseElementView(e, true);
                PlayAudio("m_gift_box");
                FxWithPosDuration(FlyTarget_, from, duration + 0.1f, onBegin: flying =>
                {
                    flying.Transform.DOLocalMove(to, duration);
                    ShowThrown(flying, gen)?.FlyUpWithDuration(duration + 0.18f, height, _mapBoard);
                });
            })
            .AppendInterval(duration - 0.16f)
            .AppendCallback(() => FxWithDuration("fx_tihuan_baozha", co, 2)));
    }

    /// <summary>Animates a generator of collectable elements that throws one onto a cell.</summary>
    /// <param name="flight">The duration of the flight in ticks, which the rules wait for, too.</param>
    public override IEraseAnim? CollectionGen(ZEraseElement e, ZCoordinate target, ZElementName gen, uint flight)
    {
        if (isEmptyAnim) return null;
        // The icon lands 0.16 seconds before the rules' time is up, and the landing effect starts
        // 0.08 seconds before that. For a flight of 1 second, the effect comes at 0.76, the icon
        // lands at 0.84 and the flying object is removed at 1.1.
        float duration = Seconds(flight);
        return Anim(Tweens.Sequence()
            .AppendCallback(() =>
            {
                ReleaseElementView(e, true);
                PlayAudio("m_drop_basket");
                FxWithDuration("FX_collection_gen", e.coordinate, 1);
                FxWithDuration(FlyTarget_, e.coordinate, duration + 0.1f, onBegin: flying =>
                {
                    flying.Transform.DOLocalMove(target.ToMapPosition(), duration - 0.16f);
                    ShowThrown(flying, gen)?.FlyUpWithDuration(duration - 0.16f, flight / UsualThrowTicks * ThrowHeight, _mapBoard);
                    ZEventManager.Send(GameEvents.PlaySound.Create("m_drop_jump", 1, null, false));
                    AudioFacade.PlayAudioByMetaMusicName("m_drop_jump");
                });
            })
            .AppendInterval(duration - 0.24f)
            .AppendCallback(() =>
            {
                FxWithDuration("FX_tishi", target, 2);
                PlayAudio("m_drop_landing");
            }));
    }

    /// <summary>Shows the flight of a collected piece to the element that collects it.</summary>
    public void CommonCollectFlyAnim(CommonCollectFlyAnimData animData)
    {
        float duration = animData.GetFlyDuration();
        Vector3 from = animData.FromLocalPos, to = animData.ToLocalPos;
        FxWithPosDuration(FlyTarget_, from.XY(), animData.RecycleDelay + duration, animData.Delay, flying =>
        {
            if (flying.GetComponent<ZEraseFlyElement>() is not { } fly) return;
            fly.SetElement(ZEraseElementFactory.Create(animData.FlyElementName, null, ZCellShape.CENTER));
            fly.SetTrailingActive(animData.TrailingActive);
            // The curve has one control point, shifted sideways toward the target and placed below
            // the lower end. From (300, 200) to (100, 80) with offsets 50 and 40, it lies at (250,
            // 40). Equal X values take the subtracting branch.
            var control = new Vector3(
                from.X >= to.X ? from.X - animData.ControlOffsetX : from.X + animData.ControlOffsetX, Math.Min(from.Y, to.Y) - animData.ControlOffsetY, 0);
            // The picture is hidden on arrival, while the effect object stays for RecycleDelay and
            // is removed only then.
            var way = flying.Transform.DoBezier(control, to, duration, Space.Self).OnComplete(fly.HideSprite);
            if (animData.Curve != null) way.WithEase(animData.Curve);
            flying.Transform.TweenScale(animData.EndScale, duration);
            fly.FlyUpWithDuration(duration, animData.Height, _mapBoard);
            ZEventManager.Send(GameEvents.PlaySound.Create("m_drop_jump", 1, null, false));
        });
    }

    /// <summary>Animates a piece that flies into a curtain. With the last piece, the lock breaks and the curtain is pulled up.</summary>
    public override IEraseAnim? CurtainFlyAnim(ZEraseCurtainElement e, bool curtainBroken, CommonCollectFlyAnimData animData)
    {
        // Without a curtain view nothing is played, not even the flight of the piece.
        if (isEmptyAnim || e.view is not ZEraseCurtainElementView view) return null;
        var to = animData.ToLocalPos.XY();
        var sequence = Tweens.Sequence()
            .AppendCallback(() => CommonCollectFlyAnim(animData))
            .AppendInterval(animData.GetFlyDuration())
            .AppendCallback(() =>
            {
                FxWithPosDuration("fx_curtain_4_broken", to, 2);
                view.OnFlyCollect();
                PlayAudio("m_combine");
            });
        // These steps follow the last piece's hit in a fixed order: the lock breaks, the curtain
        // rises by its height less the top part, and the top breaks. The view is released at the
        // very end, because the steps before it still use it.
        if (curtainBroken)
            sequence
                .AppendInterval(Config.CurtainLockBrokenDelay)
                .AppendCallback(() =>
                {
                    view.HideLock();
                    FxWithPosDuration(ZEraseCurtainElementView.GetCurtainLockFx(e.TargetElement), to, 2);
                })
                .AppendInterval(Config.CurtainRealPullDelay)
                .Append(view.rootReal.TweenLocalY(e.Height * ZEraseDefine.CELL_SIZE - Config.CurtainTopHeight, Config.CURTAIN_UP_TIME).WithEase(Ease.OutSine))
                .AppendCallback(() =>
                {
                    view.HideTop();
                    foreach (var co in view.GetCurtainBrokenEffect()) FxWithDurationCurtain("fx_curtain_3_broken", co, 2);
                    ReleaseElementView(e, true);
                });
        return Anim(sequence);
    }

    /// <summary>Returns the duration of a throw in ticks.</summary>
    private static float ThrowTicks(Vector2 from, Vector2 to) =>
        Math.Clamp(MathF.Ceiling(Vector2.Distance(from, to) / ZEraseDefine.CELL_SIZE * Config.Collection_Fly_Seg), UsualThrowTicks, 60);

    /// <summary>
    /// Sets the picture of a flying icon. The element is created only for its picture and is never placed on the board.
    /// </summary>
    private static ZEraseFlyElement? ShowThrown(SceneObject flying, ZElementName gen)
    {
        // Null means that the effect has no component for a picture. Callers continue with ?. and
        // so skip only the rise, while the movement they have set on the transform goes on. The
        // jump sound is sent only when there is a picture.
        if (flying.GetComponent<ZEraseFlyElement>() is not { } fly) return null;
        fly.SetElement(ZEraseElementFactory.Create(gen, null, ZCellShape.CENTER));
        ZEventManager.Send(GameEvents.PlaySound.Create("m_drop_jump", 1, null, false));
        return fly;
    }
}
