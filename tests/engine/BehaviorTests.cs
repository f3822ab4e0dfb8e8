using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Engine;

public sealed class BehaviorTests : IDisposable
{
    private readonly World _world = new();
    private static readonly List<string> _told = [];

    public BehaviorTests()
    {
        _told.Clear();
        BehaviorTreeContext.ResetStatic();
    }

    public void Dispose() => _world.Dispose();

    private sealed class Work(string name, float seconds, bool succeeds = true) : BehaviorTask(name)
    {
        private void End() => Stopped(succeeds);

        protected override void DoStart()
        {
            _told.Add(Name);
            if (seconds == 0) End();
            else Clock!.After(seconds, End);
        }

        protected override void DoStop()
        {
            Clock!.Cancel(End);
            _told.Add("/" + Name);
            Stopped(false);
        }
    }

    [Fact]
    public void A_tree_does_its_steps_begins_anew_and_waits_while_its_context_is_off()
    {
        var context = new SceneObject("trees").AddComponent<BehaviorTreeContext>();
        var root = new BehaviorRoot(new BehaviorSelector("day",
            new BehaviorSequence("hunt", new Work("seek", 0.1f), new Work("catch", 0, succeeds: false), new Work("eat", 0)),
            new Work("sleep", 0.2f)));
        root.Start();
        _world.Step(1, 0.1f);
        Assert.Equal("seek catch sleep", string.Join(" ", _told));
        context.Enabled = false;
        _world.Step(5, 0.1f);
        context.Enabled = true;
        _world.Step(3, 0.1f);
        Assert.Equal("seek catch sleep seek", string.Join(" ", _told));
        root.Stop();
        _world.Step(5, 0.1f);
        Assert.Equal("seek catch sleep seek /seek", string.Join(" ", _told));
        Assert.False(root.IsActive);
    }
}
