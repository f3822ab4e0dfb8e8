using Cinderhold.Engine;

namespace Cinderhold;

// Animations of cakes with towels.
public partial class ZPredefinedAnim
{
    /// <summary>Removes a towel from a cake. With the last towel, the cake is removed, too.</summary>
    public override IEraseAnim[]? RainBowErase(ZEraseElement? e, int towelColor, bool erase)
    {
        if (isEmptyAnim || e?.view is not ZEraseRainbowCakeView cake || cake == null) return null;
        var sequence = Tweens.Sequence().AppendCallback(() =>
        {
            cake.PlayFx(towelColor);
            cake.UpdateColor();
        });
        if (erase)
        {
            PlayAudio("m_towel_box_collect");
            sequence
                .AppendInterval(Config.RAINBOW_LAST_BROKEN_DELAY)
                .AppendCallback(() => FxWithDuration("fx_iron_gate_1", e.coordinate, 4))
                .AppendInterval(Config.RAINBOW_BOX_BROKEN_DELAY)
                .AppendCallback(() => ReleaseElementView(e, true));
        }
        else
        {
            cake.PlayAniamtion("RainbowCake_Click");
            PlayAudio("m_towel_collect");
        }

        var towel = ZEraseElementFactory.Create(ZElementName.TOWEL, null, ZCellShape.CENTER);
        towel.SetCommonValue(ZEraseElement.CommonIntKey.COLOR, towelColor);
        towel.SetCoordinate(e.coordinate);
        AppendIncreaseTarget(towel, sequence);
        return GetAnimName(e) is { } box ? [Anim(sequence), box] : [Anim(sequence)];
    }
}
