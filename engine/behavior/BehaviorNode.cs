using System;

namespace Cinderhold.Engine;

/// <summary>
/// A step of a behavior tree. It is started, works over any number of frames, and tells its parent how it ended. Scripts
/// derive from it; most from <see cref="BehaviorTask"/>.
/// </summary>
public abstract class BehaviorNode(string name)
{
    private BehaviorRoot? _root;

    public string Name { get; } = name;
    public BehaviorComposite? Parent { get; internal set; }
    public bool IsActive { get; private set; }
    /// <summary>It was told to end, and has not done so.</summary>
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

    /// <summary>Asks it to end. It tells that it stopped as soon as it can.</summary>
    public void Stop()
    {
        if (!IsActive || IsStopRequested) return;
        IsStopRequested = true;
        DoStop();
    }

    /// <summary>Begins its work, and calls <see cref="Stopped"/> when that is done, be it at once.</summary>
    protected virtual void DoStart() { }
    /// <summary>Breaks off, and calls <see cref="Stopped"/>.</summary>
    protected virtual void DoStop() { }

    protected virtual void Stopped(bool success)
    {
        if (!IsActive) return;
        IsActive = false;
        Parent?.ChildStopped(this, success);
    }

    /// <summary>The composite that it was part of has ended: nothing will start it again there.</summary>
    public virtual void ParentCompositeStopped(BehaviorComposite composite) { }

    public virtual void SetRoot(BehaviorRoot root) => _root = root;

    public override string ToString() => $"{GetType().Name} {Name}";
}

/// <summary>A leaf of a behavior tree: it does something.</summary>
public abstract class BehaviorTask(string name) : BehaviorNode(name);
