/*
 * Interpolates three angles independently and writes them in local or world space.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Turns an object from one set of angles to another, in degrees.</summary>
public class UTweenRotation : UTweener
{
    public Vector3 from, to;
    public Transform? m_transform;
    public bool m_local;

    public virtual void SetRotation(Vector3 angles)
    {
        if (m_local) Turned.LocalEulerAngles = angles;
        else Turned.EulerAngles = angles;
    }

    public override void Play()
    {
        ResetToBeginning();
        Play(false);
    }

    public override void ResetToBeginning() => SetRotation(from);
    public override void ResetToEnd() => SetRotation(to);

    protected override void OnCreated()
    {
        base.OnCreated();
        onFinished = ResetToEnd + onFinished;
    }

    protected override void OnPlayEnd()
    {
        base.OnPlayEnd();
        // The end angles are set again after the handlers, so a handler cannot leave the object at
        // another angle.
        ResetToEnd();
    }

    /// <summary>
    /// The angles do not take the shortest way: from 350 to 10 passes 180 at a percent of 0.5.
    /// </summary>
    protected override void OnUpdate(float percent) => SetRotation(IsInverse() ? Lerp(to, from, percent) : Lerp(from, to, percent));

    private Transform Turned => m_transform != null ? m_transform : m_transform = Transform;
}
