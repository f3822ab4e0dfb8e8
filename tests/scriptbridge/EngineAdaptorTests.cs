using System;
using System.Collections;
using System.Collections.Generic;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.ScriptBridge;

/// <summary>Tests script classes that are used as components and routines.</summary>
public sealed class EngineAdaptorTests : IDisposable
{
    private readonly ScriptHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_script_component_is_added_found_and_runs_every_frame()
    {
        var owner = new SceneObject("ghoul");
        Assert.Equal("True True 2 True True 2 True True True", _host.Run("Components", "Add", owner));
        _host.World.Step(3);
        Assert.Equal(3, owner.Transform.LocalPosition.X);
        var calls = ScriptHost.Domain.LoadedTypes["Walker"].GetField("Calls")!.GetValue(null);
        Assert.Equal(["created 2 ghoul", "first frame"], (List<string>)calls!);
    }

    [Fact]
    public void What_outlives_its_scripts_does_nothing_more()
    {
        var owner = new SceneObject("ghoul");
        _host.Run("Components", "Add", owner);
        owner.GetComponent<MyBehaviourAdapter.Adaptor>()!.StartRoutine((IEnumerator)_host.Run("Components", "Wait", new List<string>())!);
        _host.World.Step(2);
        ScriptHost.Domain.Dispose();
        _host.World.Step(2);
        owner.DestroyNow();
        Assert.Equal(2, owner.Transform.LocalPosition.X);
        Assert.Empty(_host.World.Errors);
    }

    [Fact]
    public void A_script_routine_waits_for_what_a_script_tells()
    {
        var log = new List<string>();
        var host = new SceneObject("host").AddComponent<Label>();
        host.StartRoutine((IEnumerator)_host.Run("Components", "Wait", log)!);
        _host.World.Step(5);
        Assert.Equal(["begins", "next frame"], log);
        HotFixUtilHelper.SetField("Patience", "Holds", false);
        _host.World.Step(1);
        Assert.Equal(["begins", "next frame", "over"], log);
    }
}
