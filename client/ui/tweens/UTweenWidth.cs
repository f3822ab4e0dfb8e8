/*
 * Animates only the X size, so a height tween can work on the same element.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Stretches a canvas element sideways.</summary>
public class UTweenWidth : UTweener
{
    public float from, to;
    public RectTransform? m_transform;

    public virtual void SetWidth(float width) => Stretched.SizeDelta = Stretched.SizeDelta with { X = width };

    public override void ResetToBeginning() => SetWidth(from);
    public override void ResetToEnd() => SetWidth(to);

    protected override void OnPlayStart() => ResetToBeginning();
    protected override void OnUpdate(float percent) => SetWidth(IsInverse() ? Lerp(to, from, percent) : Lerp(from, to, percent));

    /// <summary>
    /// The cast needs the object to have a RectTransform, and the result is kept for later updates.
    /// </summary>
    private RectTransform Stretched => m_transform != null ? m_transform : m_transform = (RectTransform)Transform;
}
