using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A zombie that is drawn as part of a crowd. It stands for some time and then walks to another position.</summary>
public class WallZombieAnimController_NEW : Component
{
    public SmartZombieRenderer? zombieRenderer;

    /// <summary>The speed in units per second.</summary>
    public float speed;
    public Transform? trans;
    public Vector3 standRot;

    /// <summary>The limits in seconds for the time that the zombie stands.</summary>
    public float maxWalkStartInterval = 3, minWalkStartInterval = 10;
    public Vector2 minPos = new(-0.0616f, -0.0641f), maxPos = new(0.0159f, -0.0595f);
    public float z = 0.0234f;

    [NotAuthored] public string? currentAnimation;

    private TimerHandle? _nextWalk;
    private Vector3 _walkToPos;

    // Whether the zombie is standing. It does so until it is started.
    private bool _workerWorkning = true;

    public void StartAnim()
    {
        if (trans == null) return;
        trans.LocalPosition = Shamble.RandomSpot(minPos, maxPos, z);
        Stand(trans);
    }

    private void Stand(Transform walker)
    {
        _workerWorkning = true;
        Play("Idle");
        walker.LocalEulerAngles = standRot;
        _nextWalk?.Cancel();
        _nextWalk = Timers.Start(Walk, EngineRandom.Range(maxWalkStartInterval, minWalkStartInterval));
    }

    private void Walk()
    {
        if (trans == null) return;
        _workerWorkning = false;
        Play("Walk");
        _walkToPos = Shamble.RandomSpot(minPos, maxPos, z);
        Shamble.Face(trans, _walkToPos, Shamble.UpOf(trans));
    }

    private void Play(string trigger)
    {
        currentAnimation = trigger;
        if (zombieRenderer != null) zombieRenderer.SetAnimTrigger(trigger);
    }

    private void OnLateFrame()
    {
        if (!_workerWorkning && trans != null && !Shamble.Step(trans, _walkToPos, speed)) Stand(trans);
    }

    private void OnObjectDestroyed() => _nextWalk?.Cancel();
}
