/*
 * Moves a transform in local or world space, with the start and end swapped by m_reverse. Play
 * places the object at the start before any delay, and OnPlayStart does so again when the delay
 * ends. SetPosition limits whatever a curve or a late last frame produces.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Moves an object between two positions. The object never moves beyond them, even if the curve does.</summary>
public class UTweenPosition : UTweener
{
    public Vector3 from, to;
    public Transform? m_transform;
    public bool m_local;

    public virtual void SetPosition(Vector3 position)
    {
        // The limits are taken per axis, since from may exceed to: between 10 and 4, an X of 11
        // becomes 10.
        position = Vector3.Clamp(position, Vector3.Min(from, to), Vector3.Max(from, to));
        if (m_local) Moved.LocalPosition = position;
        else Moved.Position = position;
    }

    public void ResetPosition(bool isFrom) => SetPosition(isFrom ? from : to);

    public override void Play()
    {
        ResetToBeginning();
        Play(false);
    }

    /// <summary>
    /// A reversed run starts at to and ends at from.
    /// </summary>
    public override void ResetToBeginning() => ResetPosition(!m_reverse);
    public override void ResetToEnd() => ResetPosition(m_reverse);

    protected override void OnCreated()
    {
        base.OnCreated();
        onFinished = ResetToEnd + onFinished;
    }

    protected override void OnPlayStart() => ResetToBeginning();
    protected override void OnUpdate(float percent) => SetPosition(IsInverse() ? Lerp(to, from, percent) : Lerp(from, to, percent));

    private Transform Moved => m_transform != null ? m_transform : m_transform = Transform;
}
