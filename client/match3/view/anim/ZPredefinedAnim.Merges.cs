using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Animations of large matches, whose pieces move together and become a special piece.
public partial class ZPredefinedAnim
{
    /// <summary>The time in seconds between the counting of two pieces of the same match.</summary>
    private const float CombieStagger = 0.1f;

    private uint _combieGroupId, _combieCount;

    /// <summary>The time in seconds that the pieces take to move together.</summary>
    private static float MergeTime => Seconds(Config.Combie_Special_Seg);

    public override IEraseAnim[]? CombieToSpecial(ZEraseElement? e, ZEraseMsg msg, float delay)
    {
        if (isEmptyAnim || e == null) return null;
        float stagger = NextStagger(msg.GroupID);
        var center = msg.Center;
        var anims = new List<IEraseAnim>(3);
        if (e.view is { } view && view != null)
            anims.Add(Anim(Tweens.Sequence()
                .AppendInterval(delay)
                .AppendCallback(() => FlashCellGround(e.coordinate, 0))
                .Append(view.Transform.DOLocalMove(_mapBoard.Coordinate2Pos(center), MergeTime)
                    .WithEase(Config.Combie_Special_CURVE).OnComplete(() => ReleaseElementView(e, true)))));
        CountMerged(e, anims, center, stagger, delay, fly: ZEraseDefine.IsNormalElement(e.name));
        return [.. anims];
    }

    /// <summary>Animates the piece in whose cell the special piece is created.</summary>
    public override IEraseAnim[]? CombieErase(ZEraseElement? e, uint groupId)
    {
        if (isEmptyAnim || e == null) return null;
        float stagger = NextStagger(groupId);
        var anims = new List<IEraseAnim>(3);
        if (e.view != null)
            anims.Add(Anim(Tweens.Sequence()
                .AppendCallback(() => FlashCellGround(e.coordinate, 0))
                .AppendInterval(MergeTime).OnComplete(() => ReleaseElementView(e, true))));
        CountMerged(e, anims, e.coordinate, stagger, 0, fly: e.group == ZElementGroup.NORMAL);
        return [.. anims];
    }

    public override IEraseAnim[]? CombieTurn(ZEraseElement e, float delay)
    {
        if (isEmptyAnim) return null;
        return [Anim(Tweens.Sequence()
            .AppendInterval(MergeTime + delay)
            .AppendCallback(() =>
            {
                if (CreateElementView(e) is not { } view) return;
                // The view's animation clip scales it up from zero.
                if (view.anchor is { } anchor) anchor.LocalScale = Vector3.Zero;
                FxWithDuration("fx_ronghe_A", e.coordinate, 1, parent: view.Transform);
            })
            .AppendCallback(() =>
            {
                if (e.view != null) e.view.PlayCombinedAnim();
            }))];
    }

    /// <summary>Returns the delay for the next piece of a match, so that the pieces of a match are counted one after another.</summary>
    private float NextStagger(uint groupId)
    {
        (_combieGroupId, _combieCount) = (groupId, groupId == _combieGroupId ? _combieCount + 1 : 0);
        return _combieCount * CombieStagger;
    }

    private void CountMerged(ZEraseElement e, List<IEraseAnim> anims, ZCoordinate from, float stagger, float delay, bool fly)
    {
        if (!NeedCollectTarget(e.name)) return;
        var sequence = Tweens.Sequence().AppendInterval(stagger);
        if (!fly) AppendIncreaseTarget(e, sequence);
        else if (FlyToTargetAnim(e, _mapBoard.Coordinate2WordPos(from), false, MergeTime + stagger + delay) is { } flight) anims.Add(flight);
        anims.Add(Anim(sequence));
    }
}
