/*
 * Ties children to their parent and spreads the root, a stop and the end of the composite down to
 * them, while their results come back up through ChildStopped to DoChildStopped of the derived
 * class.
 */
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A step that consists of other steps.</summary>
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
            // Asked before Stop, since a child may end within that call.
            stopping |= child.IsActive;
            child.Stop();
        }
        // With no running child no result would come in, so the composite ends itself.
        if (!stopping) Stopped(false);
    }

    protected override void Stopped(bool success)
    {
        foreach (var child in Children) child.ParentCompositeStopped(this);
        base.Stopped(success);
    }
}
