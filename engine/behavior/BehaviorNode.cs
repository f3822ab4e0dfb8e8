using System;

namespace Cinderhold.Engine;

/// <summary>
/// A step of a behavior tree. It is started, works over any number of frames, and reports its result to its parent. Scripts derive
/// from it, mostly from <see cref="BehaviorTask"/>.
/// </summary>
public abstract class BehaviorNode(string name)
{
    private BehaviorRoot? _root;

    public string Name { get; } = name;
    public BehaviorComposite? Parent { get; internal set; }
    public bool IsActive { get; private set; }
    /// <summary>Whether the step was told to stop and has not stopped yet.</summary>
    public bool IsStopRequested { get; private set; }

    public BehaviorRoot? Root => _root;
    public virtual BehaviorBlackboard? Blackboard => _root?.Blackboard;
    public virtual BehaviorClock? Clock => _root?.Clock;

    public void Start()
    {
        if (IsActive) throw new InvalidOperationException($"{this} is started while it runs");
        (IsActive, IsStopRequested) = (true, false);
        DoStart();
    }

    /// <summary>Tells the step to stop. It calls <see cref="Stopped"/> as soon as it can.</summary>
    public void Stop()
    {
        if (!IsActive || IsStopRequested) return;
        IsStopRequested = true;
        DoStop();
    }

    /// <summary>Begins the work. Implementations call <see cref="Stopped"/> when it is done, possibly at once.</summary>
    protected virtual void DoStart() { }
    /// <summary>Breaks off the work. Implementations call <see cref="Stopped"/>.</summary>
    protected virtual void DoStop() { }

    protected virtual void Stopped(bool success)
    {
        if (!IsActive) return;
        IsActive = false;
        Parent?.ChildStopped(this, success);
    }

    /// <summary>Called when the composite that contains this step has ended and will not start the step again.</summary>
    public virtual void ParentCompositeStopped(BehaviorComposite composite) { }

    public virtual void SetRoot(BehaviorRoot root) => _root = root;

    public override string ToString() => $"{GetType().Name} {Name}";
}

/// <summary>A leaf of a behavior tree, which does the actual work.</summary>
public abstract class BehaviorTask(string name) : BehaviorNode(name);
