using System.Collections;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A zombie that walks to random points near its start position, with pauses between the walks.</summary>
public class ZombieNPCContriller : Component
{
    /// <summary>The states. Attack is the pause between two walks.</summary>
    public enum AnimState { Walk, Attack }

    private const float CrossFade = 0.1f;

    public Animator? animator;

    /// <summary>The speed in units per frame.</summary>
    public float speed;

    /// <summary>The range of the pause in frames. The maximum is exclusive.</summary>
    public int frameRangeMin, frameRangeMax;

    /// <summary>The limits of the distance from the start position.</summary>
    public Vector3 MaxLocalPos, MinLocalPos;

    private Vector3 StartPos, destinationPos, walkDirection;
    private bool _hasStarted;

    public AnimState State { get; private set; }

    private void OnFirstFrame()
    {
        if (animator == null && Transform.ChildCount > 0) animator = Transform.GetChild(0).GetComponent<Animator>();
        if (animator == null && Transform.Parent != null) animator = Transform.Parent.GetComponent<Animator>();
        (StartPos, _hasStarted) = (Transform.LocalPosition, true);
        StartRoutine(Roam());
    }

    // The routine has ended when the object was deactivated, so it must be started again.
    private void OnActivated()
    {
        if (!_hasStarted) return;
        StopAllRoutines();
        StartRoutine(Roam());
    }

    private IEnumerator Roam()
    {
        while (true)
        {
            int firstFrame = Time.FrameCount;
            PickDestination();
            Show(AnimState.Walk, "walk");
            while (Vector3.Distance(Transform.LocalPosition, destinationPos) > 0.8f * speed)
            {
                yield return null;
                Transform.LocalPosition += speed * walkDirection;
            }

            Show(AnimState.Attack, "idle");
            for (int left = EngineRandom.Range(frameRangeMin, frameRangeMax); left > 0; left--) yield return null;
            // If there is neither a distance to walk nor a pause, the loop would never let the frame end without this line.
            if (Time.FrameCount == firstFrame) yield return null;
        }
    }

    private void PickDestination()
    {
        destinationPos = StartPos + Shamble.RandomSpot(MinLocalPos.XY(), MaxLocalPos.XY(), EngineRandom.Range(MinLocalPos.Z, MaxLocalPos.Z));
        var way = destinationPos - Transform.LocalPosition;
        walkDirection = way == Vector3.Zero ? way : Vector3.Normalize(way);
        Shamble.Face(Transform, destinationPos, Vector3.UnitZ);
    }

    private void Show(AnimState state, string clip)
    {
        State = state;
        if (animator != null) animator.CrossFade(clip, CrossFade);
    }
}
