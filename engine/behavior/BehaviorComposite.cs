using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A step that is made of others.</summary>
public abstract class BehaviorComposite : BehaviorNode
{
    protected BehaviorComposite(string name, params IReadOnlyList<BehaviorNode> children) : base(name)
    {
        Children = children;
        foreach (var child in children) child.Parent = this;
    }

    public IReadOnlyList<BehaviorNode> Children { get; }

    public override void SetRoot(BehaviorRoot root)
    {
        base.SetRoot(root);
        foreach (var child in Children) child.SetRoot(root);
    }

    internal void ChildStopped(BehaviorNode child, bool success) => DoChildStopped(child, success);

    protected abstract void DoChildStopped(BehaviorNode child, bool success);

    protected override void DoStop()
    {
        bool stopping = false;
        foreach (var child in Children)
        {
            stopping |= child.IsActive;
            child.Stop();
        }
        if (!stopping) Stopped(false);
    }

    protected override void Stopped(bool success)
    {
        foreach (var child in Children) child.ParentCompositeStopped(this);
        base.Stopped(success);
    }
}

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
