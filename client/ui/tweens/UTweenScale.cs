/*
 * Scales a transform, applying the start size as soon as Play is called.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Scales an object from one size to another.</summary>
public class UTweenScale : UTweener
{
    public Vector3 from, to;
    public Transform? m_transform;

    public virtual void SetScale(Vector3 scale)
    {
        if (m_transform == null) m_transform = Transform;
        m_transform!.LocalScale = scale;
    }

    public override void Play()
    {
        ResetToBeginning();
        Play(false);
    }

    public override void ResetToBeginning() => SetScale(from);
    public override void ResetToEnd() => SetScale(to);

    protected override void OnCreated()
    {
        base.OnCreated();
        // A late last frame can overshoot, since the scale is not clamped: from 1 to 2, a percent
        // of 1.02 gives 2.02 before this sets 2.
        onFinished = ResetToEnd + onFinished;
    }

    protected override void OnUpdate(float percent) => SetScale(IsInverse() ? Lerp(to, from, percent) : Lerp(from, to, percent));
}
