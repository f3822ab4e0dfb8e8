/*
 * Checks which colliders a trigger reports and that flat colliders and those with depth are kept
 * apart. A Gate component on the trigger's object logs who enters and leaves, and tests move,
 * destroy or disable the others between steps. Changes are noticed when the world steps, so each
 * one is followed by at least one step.
 */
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

    /// <summary>
    /// Its private methods are called by name when something touches a trigger on the same object.
    /// </summary>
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
        gate.AddComponent<FlatCollider>().IsTrigger = isTrigger;
        var walker = new SceneObject("walker").AddComponent<FlatCollider>();
        // The walker is 5 deeper than the gate, which flat colliders must ignore. Sixty moves of
        // 0.1 take it from x -3 to 3, right through the gate.
        walker.Transform.Position = new Vector3(-3, 0, 5);
        for (int i = 0; i < 60; i++)
        {
            walker.Transform.Position += new Vector3(0.1f, 0, 0);
            _world.Step();
        }
        // The count only tells whether anything is expected; the names and their order are what is
        // compared.
        Assert.Equal(told == 0 ? [] : ["walker enters", "walker leaves"], gate.Told);
    }

    [Fact]
    public void The_flat_world_and_the_one_with_depth_do_not_meet()
    {
        var tree = new SceneObject("tree").AddComponent<Gate>();
        var flat = tree.AddComponent<FlatCollider>();
        flat.IsTrigger = true;
        // Offset and size make it reach from -1 to 3 in x and from -1 to 1 in y. The two points
        // looked up below lie just inside and just outside.
        flat.Offset = new Vector2(1, 0);
        flat.Size = new Vector2(4, 2);
        var button = new SceneObject("button").AddComponent<BoxCollider>();
        (button.Transform.Position, button.Size) = (new Vector3(0, 0, 500), new Vector3(20));
        _world.Step(3);
        Assert.Empty(tree.Told);
        // The ray crosses the flat collider's area at depth 0 before it comes to the button, and
        // must pass through it.
        Assert.True(Physics.Raycast(new Ray(new Vector3(0, 0, -5), Vector3.UnitZ), out var hit));
        Assert.Same(button, hit.Collider);
        Assert.Same(flat, Physics.FindAt(new Vector2(2.9f, 0.9f)));
        Assert.Null(Physics.FindAt(new Vector2(-1.1f, 0)));
    }

    [Fact]
    public void One_that_is_gone_or_switched_off_is_inside_no_more()
    {
        var gate = new SceneObject("gate").AddComponent<Gate>();
        gate.AddComponent<FlatCollider>().IsTrigger = true;
        var (gone, off) = (new SceneObject("gone").AddComponent<FlatCollider>(), new SceneObject("off").AddComponent<FlatCollider>());
        _world.Step(2);
        // A destroyed object is dropped without a "leaves", as the expected list shows, while one
        // that is only disabled is still reported. Neither may raise an error.
        gone.SceneObject.DestroyNow();
        off.Enabled = false;
        _world.Step(2);
        Assert.Equal(["gone enters", "off enters", "off leaves"], gate.Told);
        Assert.Empty(_world.Errors);
    }
}
