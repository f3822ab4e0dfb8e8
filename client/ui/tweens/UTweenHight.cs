/*
 * Animates only the Y size, so the width stays as it is, and applies the start height once the
 * delay is over.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Stretches a canvas element up and down.</summary>
public class UTweenHight : UTweener
{
    public float from, to;
    public RectTransform? m_transform;

    public virtual void SetHight(float height) => Stretched.SizeDelta = Stretched.SizeDelta with { Y = height };

    public override void ResetToBeginning() => SetHight(from);
    public override void ResetToEnd() => SetHight(to);

    protected override void OnPlayStart() => ResetToBeginning();
    /// <summary>
    /// The factor is clamped: from 10 to 110, a percent of 1.03 gives 110.
    /// </summary>
    protected override void OnUpdate(float percent) => SetHight(IsInverse() ? Lerp(to, from, percent) : Lerp(from, to, percent));

    private RectTransform Stretched => m_transform != null ? m_transform : m_transform = (RectTransform)Transform;
}
