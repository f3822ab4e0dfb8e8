/*
 * Sends icons or element views in an arc or a straight line to the battle screen's target
 * displays, and plays related collect and break effects. FlyToTargetAnim and
 * CollectionFlyToTargetAnim wait, create an effect in the fly container and prepare it in a
 * callback, Fly or Rise. Both end in AppendArrival, which raises the display and recycles the
 * icon. BreadCollect and MedicalFlyToTarget play a scene first and then start FlyToTargetAnim
 * themselves. FlyTargetAndEraseWithFx breaks the element in place and raises the display without a
 * flight.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Flights of collected elements to their target displays. The rules have already counted the element; its arrival only updates the
// display.
public partial class ZPredefinedAnim
{
    /// <summary>
    /// Name of the effect object that carries the flying icon. It must have a ZEraseFlyElementUi,
    /// or Fly and Rise return at once and the arrival steps are not added.
    /// </summary>
    private const string FlyTargetUI = "FlyTargetUI";

    /// <summary>The effect stays slightly longer than the flight, so that its icon can return a borrowed view to the pool.</summary>
    private const float RecycleDelay = 0.04f;

    /// <summary>
    /// Creates the flight of an element's icon. The returned animation ends at the start of the flight, which then continues by
    /// itself.
    /// </summary>
    public IEraseAnim? FlyToTargetAnim(ZEraseElement e, Vector3 flyStartPos, bool removeOldView, float createDelay)
    {
        // flyStartPos only serves to measure the distance from which TargetFlight is chosen; the
        // icon itself starts at the element's cell plus StartOffset. The end position is read now,
        // not after createDelay.
        if (isEmptyAnim || _gameUI == null) return null;
        var target = ZTargetHelper.GetTarget(e.name);
        var end = _gameUI.GetTargetPosition(target);
        var flight = TargetFlight.Of(e.name, Vector3.Distance(flyStartPos, end));
        return Anim(Tweens.Sequence().AppendInterval(createDelay).AppendCallback(() =>
        {
            // The lifetime covers the flight plus RecycleDelay, so a flight of 1 second keeps its
            // effect for 1.04 seconds. Without the margin the effect could end before the arrival
            // callbacks have run.
            FxWithDuration(FlyTargetUI, e.coordinate, flight.Duration + RecycleDelay, onBegin: icon => Fly(icon, e, flight, end),
                parent: _gameUI.GetFlyTargetContainer());
            if (removeOldView) ReleaseElementView(e, true);
        }));
    }

    /// <summary>
    /// Prepares the icon and starts its flight. Path, scale and rotation are joined over the same
    /// duration, so the arrival steps appended at the end run just when the icon reaches its
    /// target.
    /// </summary>
    private void Fly(SceneObject icon, ZEraseElement e, TargetFlight flight, Vector3 end)
    {
        if (icon.GetComponent<ZEraseFlyElementUi>() is not { } fly) return;
        var place = icon.Transform;
        // The icon stays inactive until its position, picture, scale and rotation are set, so it
        // is not seen in an unfinished state.
        icon.SetActive(false);
        var start = _mapBoard.Coordinate2WordPosOffset(e.coordinate, flight.StartOffset);
        place.Position = start;
        fly.SetElement(e);
        place.LocalScale = new Vector3(flight.StartScale, flight.StartScale, 1);
        place.LocalRotation = Quaternion.Identity;
        icon.SetActive(true);

        // The first control point is moved sideways, away from the target for a positive offset.
        // With an offset of 50, a start at X 300 and an end at 100 give 350, while a start at 100
        // and an end at 300 give 50. With equal X there is no shift. The second control point has
        // the target's X and the start's Y, so the icon approaches the target vertically.
        float aside = start.X > end.X ? flight.ControlOffset.X : start.X < end.X ? -flight.ControlOffset.X : 0;
        var way = place.DoBezier(new Vector3(start.X + aside, start.Y + flight.ControlOffset.Y, start.Z), new Vector3(end.X, start.Y, 0), end, flight.Duration);
        if (flight.Curve != null) way.WithEase(flight.Curve);
        // Linked to the icon: if the icon is destroyed on the way, the sequence ends and its
        // arrival steps do not run.
        var sequence = Tweens.Sequence().WithLink(icon).Append(way);
        // The manner changes only how the icon looks on its way; path and duration are the same in
        // every case. Pulse, Plain and Spin scale to EndScale, Lay turns by 90 degrees and scales
        // to 0.6, and the default leaves the scale to TargetFlyUpWithDuration.
        switch (flight.How)
        {
            case TargetFlight.Manner.Pulse:
                fly.TargetFlyUpWithDuration(flight.Duration, flight.IconSize, 1, 0);
                sequence.Join(place.TweenScale(flight.EndScale, flight.Duration));
                break;
            case TargetFlight.Manner.Plain:
                sequence.Join(place.TweenScale(flight.EndScale, flight.Duration));
                break;
            case TargetFlight.Manner.Spin:
                sequence.Join(place.TweenScale(flight.EndScale, flight.Duration));
                // The picture and its shadow are rotated instead of the whole icon, so other
                // children keep their direction. A missing part is skipped.
                var turned = new Vector3(0, 0, -(float)Config.PUNKAH_FLY_ROTATE);
                foreach (string part in (string[])["mainIcon", "shadowIcon"])
                    if (place.Find(part) is { } picture)
                        sequence.Join(picture.TweenLocalRotation(turned, flight.Duration, fullTurn: true));
                break;
            case TargetFlight.Manner.Lay:
                fly.TargetFlyUpWithDuration(flight.Duration, flight.IconSize, 0.7f, 0);
                sequence.Join(place.TweenLocalRotation(new Vector3(0, 0, 90), flight.Duration)).Join(place.TweenScale(0.6f, flight.Duration));
                break;
            default:
                fly.TargetFlyUpWithDuration(flight.Duration, flight.IconSize, 0.7f, 0);
                break;
        }
        AppendArrival(sequence, ZTargetHelper.GetTarget(e.name), flight.ArrivalSound, fly);
    }

    /// <summary>Creates the flight of a bird or a penguin, which is shown by its element view instead of an icon.</summary>
    /// <param name="flyStartPos">Not used: the flight starts at the element's cell. The parameter createDelay is not used either,
    /// since birds and penguins have delays of their own.</param>
    public IEraseAnim? CollectionFlyToTargetAnim(ZEraseElement e, Vector3 flyStartPos, bool removeOldView, float createDelay)
    {
        if (isEmptyAnim || _gameUI == null || e.name is not (ZElementName.COLLECTION1 or ZElementName.PENGUIN)) return null;
        bool bird = e.name == ZElementName.COLLECTION1;
        var config = Config;
        var (startScale, endScale, create, wait, offset) = bird
            ? (config.BIRD_FLY_START_SCALE, config.BIRD_FLY_END_SCALE, config.BIRD_COLLECT_FLY_CREATE_DELAY,
                config.BIRD_COLLECT_FLY_START_DELAY, config.BIRD_COLLECT_OFFSET)
            : (config.PENGUIN_FLY_START_SCALE, config.PENGUIN_FLY_END_SCALE, config.PENGUIN_COLLECT_FLY_CREATE_DELAY,
                config.PENGUIN_COLLECT_FLY_START_DELAY, config.PENGUIN_COLLECT_OFFEST);

        var target = ZTargetHelper.GetTarget(e.name);
        var start = _mapBoard.Coordinate2WordPos(e.coordinate);
        var end = _gameUI.GetTargetPosition(target);
        // One second per 1600 units, held between 0.8 and 1.2 seconds: 800 units would give 0.5
        // and become 0.8, 1600 units give 1, and 2400 units would give 1.5 and become 1.2.
        float duration = float.Clamp(Vector3.Distance(start, end) / 1600, 0.8f, 1.2f);

        return Anim(Tweens.Sequence().AppendInterval(create).AppendCallback(() =>
        {
            // The wait is part of the lifetime, because Rise holds the bird or penguin still for
            // that long before it moves.
            FxWithDuration(FlyTargetUI, e.coordinate, duration + wait + RecycleDelay, onBegin: Rise, parent: _gameUI.GetFlyTargetContainer());
            if (removeOldView) ReleaseElementView(e, true);
        }));

        void Rise(SceneObject icon)
        {
            if (icon.GetComponent<ZEraseFlyElementUi>() is not { } fly) return;
            var place = icon.Transform;
            place.Position = start;
            fly.SetElement(e);
            if (bird) FxWithDuration("fx_wood_1", e.coordinate, config.PETARD_FINNALE_BOMB_DURATION);
            place.LocalScale = new Vector3(startScale, startScale, 1);
            place.LocalRotation = Quaternion.Identity;
            var sequence = Tweens.Sequence().WithLink(icon)
                .AppendInterval(wait)
                .AppendCallback(() =>
                {
                    // Both tweens start in a callback and add no time to the sequence, so the
                    // interval of the same length below is what holds the arrival back until they
                    // end. The offset shifts only the landing point, not the duration.
                    place.TweenPosition(end + offset, duration);
                    place.TweenScale(endScale, duration);
                })
                .AppendInterval(duration);
            AppendArrival(sequence, target, "", fly);
        }
    }

    /// <summary>
    /// Shared end of both kinds of flight. The battle screen and the icon are checked again here
    /// because either may be gone by the time the flight ends. Recycling comes last, in a callback
    /// of its own.
    /// </summary>
    private void AppendArrival(TweenSequence sequence, ZLvTarget target, string sound, ZEraseFlyElementUi fly) => sequence
        .AppendCallback(() =>
        {
            IncreaseTargetDisplay(target);
            if (_gameUI != null) _gameUI.PlayTargetCollectAnimFx(target);
            PlaySound(sound);
        })
        .AppendCallback(() =>
        {
            if (fly != null) fly.Recycle();
        });

    /// <summary>Animates a loaf that jumps out of the bread machine and flies to its target display.</summary>
    public override IEraseAnim? BreadCollect(ZEraseElement e)
    {
        if (isEmptyAnim) return null;
        // The element e is the machine, so a separate bread element is created to supply the icon
        // and the target. It gets the machine's cell, from which its flight starts.
        var bread = ZEraseElementFactory.Create(ZElementName.BREAD, null, ZCellShape.CENTER);
        bread.SetCoordinate(e.coordinate);
        return Anim(Tweens.Sequence()
            .AppendCallback(() =>
            {
                if (!NeedCollectTarget(ZElementName.BREAD)) return;
                PlayAudio("m_bread");
                FxWithDuration("fx_bread", e.coordinate, Config.BREAD_FLY_DURATION);
                PlayClip(e, "BreadMachine_Trigger", underLayers: false);
            })
            .AppendInterval(Config.BREAD_FLY_CREATE_DELAY)
            .AppendCallback(() =>
            {
                // The target is tested again because it may have been completed during the delay.
                // The old view is not removed, so the machine stays on the board.
                if (NeedCollectTarget(ZElementName.BREAD)) FlyToTargetAnim(bread, _mapBoard.Coordinate2WordPos(e.coordinate), false, 0)?.Play();
            }));
    }

    /// <summary>
    /// Starts the flight with no delay of its own, since the interval before it has already passed.
    /// The element's view is not released here.
    /// </summary>
    public override IEraseAnim? MedicalFlyToTarget(ZEraseElement e) => isEmptyAnim
        ? null
        : Anim(Tweens.Sequence()
            .AppendCallback(() =>
            {
                PlayAudio("m_bread");
                FxWithDuration("fx_medicalkit", e.coordinate, Config.MEDICALKIT_FLY_DURATION);
            })
            .AppendInterval(Config.MEDICALKIT_FLY_CREATE_DELAY)
            .AppendCallback(() => FlyToTargetAnim(e, _mapBoard.Coordinate2WordPos(e.coordinate), false, 0)?.Play()));

    /// <summary>Animates a breaking statue or jewelry box.</summary>
    public override IEraseAnim[]? FlyTargetAndEraseWithFx(ZEraseElement? e, float eraseDelay)
    {
        if (isEmptyAnim || e == null) return null;
        var row = e.cfg;
        var sequence = Tweens.Sequence()
            .AppendCallback(() =>
            {
                PlaySound(row.EraseSound);
                FxWithDuration(row.EraseFx, e.coordinate, 2);
                PlayClip(e, row.EraseAnim, row.TapUnderLayer == 1);
            })
            .AppendInterval(eraseDelay)
            .AppendCallback(() => ReleaseElementView(e, true));
        // Whether the target is open is decided while the sequence is built, but the display rises
        // only after eraseDelay, once the view has been released.
        if (NeedCollectTarget(e.name)) AppendIncreaseTarget(e, sequence);
        return [Anim(sequence)];
    }

    /// <summary>
    /// The effect appears at the cell even without a view; only the clip and EnergyChanged need
    /// one.
    /// </summary>
    public override void IncreaseEnergy(ZEraseElement e, float delay)
    {
        if (isEmptyAnim) return;
        FxWithDuration("fx_dj_dingshi_A", e.coordinate, 1);
        PlayClip(e, "Enerybomb_Trigger", underLayers: false);
        if (e.view is ZEraseEnergyBombView bomb) bomb.EnergyChanged();
    }

    /// <summary>Shows a rising number at the cell where elements were collected.</summary>
    public override void CollectInfoAnim(ZLvTarget target, ZCoordinate co, int num)
    {
        const string name = "CollectElementInfo";
        // The object comes from a pool, so scale and position are set on each use. It has to go
        // back under the same name with which it was taken.
        if (ZEraseElementPool.Instance.GetFx(name, _mapBoard.currentMapGrid.effectRoot) is not { } fx) return;
        fx.GetComponent<CollectInfoAnim>()?.SetData(target, num);
        var place = fx.Transform;
        place.LocalScale = new Vector3(0.5f);
        place.LocalPosition = new Vector3(co.ToMapPosition(), 0);
        // Rises by 50 units in half a second, and is then hidden before it returns to the pool.
        place.TweenLocalY(place.LocalPosition.Y + 50, 0.5f).OnComplete(() =>
        {
            fx.SceneObject.SetActive(false);
            ZEraseElementPool.Instance.PutFx(name, fx);
        });
    }
}
