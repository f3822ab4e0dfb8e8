using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>One child after another, until one ends as the whole is to end then.</summary>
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

/// <summary>Does all, and fails with the first that fails.</summary>
public sealed class BehaviorSequence(string name, params IReadOnlyList<BehaviorNode> children) : BehaviorInTurn(name, false, children);

/// <summary>Tries one after another until one succeeds.</summary>
public sealed class BehaviorSelector(string name, params IReadOnlyList<BehaviorNode> children) : BehaviorInTurn(name, true, children);
