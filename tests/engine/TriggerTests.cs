using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Engine;

public sealed class TriggerTests : IDisposable
{
    private readonly World _world = new();

    public void Dispose() => _world.Dispose();

    private sealed class Gate : Component
    {
        public readonly List<string> Told = [];
        private void OnTriggerEntered(Component other) => Told.Add($"{other.Name} enters");
        private void OnTriggerLeft(Component other) => Told.Add($"{other.Name} leaves");
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 0)] // neither is a trigger
    public void A_gate_hears_who_comes_and_goes(bool isTrigger, int told)
    {
        var gate = new SceneObject("gate").AddComponent<Gate>();
        gate.AddComponent<BoxCollider>().IsTrigger = isTrigger;
        var walker = new SceneObject("walker").AddComponent<BoxCollider>();
        walker.Transform.Position = new Vector3(-3, 0, 5);
        for (int i = 0; i < 60; i++)
        {
            walker.Transform.Position += new Vector3(0.1f, 0, 0);
            _world.Step();
        }
        Assert.Equal(told == 0 ? [] : ["walker enters", "walker leaves"], gate.Told);
    }

    [Theory]
    [InlineData(false, 90)]
    [InlineData(true, 0)]
    public void A_body_drifts_through_the_gate_and_turns_unless_it_is_frozen(bool frozen, float turned)
    {
        var gate = new SceneObject("gate").AddComponent<Gate>();
        gate.AddComponent<BoxCollider>().IsTrigger = true;
        var barrel = new SceneObject("barrel").AddComponent<RigidBody>();
        barrel.AddComponent<BoxCollider>();
        (barrel.Transform.Position, barrel.Velocity, barrel.Spin, barrel.FreezeRotation) = (new Vector3(-3, 0, 0), new Vector2(6, 0), 90, frozen);
        _world.Step(51); // a second of fixed steps, after its first frame
        Assert.Equal(["barrel enters", "barrel leaves"], gate.Told);
        Assert.Equal(3, barrel.Transform.Position.X, 0.001);
        Assert.Equal(turned, barrel.Transform.EulerAngles.Z, 0.01);
    }

    [Fact]
    public void One_that_is_gone_or_switched_off_is_inside_no_more()
    {
        var gate = new SceneObject("gate").AddComponent<Gate>();
        gate.AddComponent<BoxCollider>().IsTrigger = true;
        var (gone, off) = (new SceneObject("gone").AddComponent<BoxCollider>(), new SceneObject("off").AddComponent<BoxCollider>());
        _world.Step(2);
        gone.SceneObject.DestroyNow();
        off.Enabled = false;
        _world.Step(2);
        Assert.Equal(["gone enters", "off enters", "off leaves"], gate.Told);
        Assert.Empty(_world.Errors);
    }
}
