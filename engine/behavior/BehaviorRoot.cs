namespace Cinderhold.Engine;

/// <summary>A whole tree. It begins anew in the next frame when it has ended, until it is stopped.</summary>
public sealed class BehaviorRoot : BehaviorComposite
{
    public BehaviorRoot(BehaviorNode tree, BehaviorBlackboard? blackboard = null, BehaviorClock? clock = null) : base("root", tree)
    {
        Blackboard = blackboard ?? new BehaviorBlackboard();
        Clock = clock ?? BehaviorTreeContext.Clock;
        SetRoot(this);
    }

    public override BehaviorBlackboard Blackboard { get; }
    public override BehaviorClock Clock { get; }

    protected override void DoStart() => Children[0].Start();

    protected override void DoStop()
    {
        Clock.Cancel(DoStart);
        base.DoStop();
    }

    protected override void DoChildStopped(BehaviorNode child, bool success)
    {
        if (IsStopRequested) Stopped(success);
        else Clock.After(0, DoStart);
    }
}
