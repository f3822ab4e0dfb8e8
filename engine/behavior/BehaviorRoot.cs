namespace Cinderhold.Engine;

/// <summary>The root of a behavior tree. When the tree has ended, it starts again in the next frame, until it is stopped.</summary>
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
