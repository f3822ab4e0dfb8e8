/*
 * Moves the fill of an image between two amounts, finding the image on the same object when none
 * is assigned and doing nothing without one.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Changes the fill amount of a canvas image.</summary>
public class UTweenImage : UTweener
{
    public float from = 1, to = 1;
    public CanvasImage? image;

    public virtual void SetValue(float value)
    {
        if (image == null) image = GetComponent<CanvasImage>();
        if (image != null) image.FillAmount = value;
    }

    public override void ResetToBeginning() => SetValue(from);
    public override void ResetToEnd() => SetValue(to);

    protected override void OnCreated()
    {
        base.OnCreated();
        // ResetToEnd is put first, so that the other handlers see the final fill even if a curve
        // ends elsewhere.
        onFinished = ResetToEnd + onFinished;
    }

    protected override void OnPlayStart() => ResetToBeginning();
    protected override void OnUpdate(float percent) => SetValue(IsInverse() ? Lerp(to, from, percent) : Lerp(from, to, percent));
}
