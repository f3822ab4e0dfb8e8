using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Runs its children one after another, until one of them ends with the given result.</summary>
public abstract class BehaviorInTurn(string name, bool endsOn, params IReadOnlyList<BehaviorNode> children) : BehaviorComposite(name, children)
{
    private int _next;

    protected override void DoStart()
    {
        _next = 0;
        Go();
    }

    protected override void DoChildStopped(BehaviorNode child, bool success)
    {
        if (IsStopRequested) Stopped(false);
        else if (success == endsOn) Stopped(success);
        else Go();
    }

    private void Go()
    {
        if (_next < Children.Count) Children[_next++].Start();
        else Stopped(!endsOn);
    }
}

/// <summary>Runs all children in turn, and fails as soon as one fails.</summary>
public sealed class BehaviorSequence(string name, params IReadOnlyList<BehaviorNode> children) : BehaviorInTurn(name, false, children);

/// <summary>Runs its children in turn until one succeeds.</summary>
public sealed class BehaviorSelector(string name, params IReadOnlyList<BehaviorNode> children) : BehaviorInTurn(name, true, children);
