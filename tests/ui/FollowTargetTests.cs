/*
 * Checks that a widget follows a target seen by one camera to the matching place under another.
 * The test leads one follower through its states in turn: placed, out of sight, kept visible, and
 * left without a target.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class FollowTargetTests : IDisposable
{
    private readonly World _world = new();

    public void Dispose()
    {
        UIContainer.ResetStatic();
        _world.Dispose();
    }

    /// <summary>
    /// Both cameras get the same view, so a place in the world has the same coordinates in the
    /// interface.
    /// </summary>
    private static Camera Camera(string name)
    {
        var camera = new SceneObject(name).AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        camera.Orthographic = true;
        camera.OrthographicSize = 100;
        return camera;
    }

    [Fact]
    public void A_widget_stays_over_its_target_and_hides_when_that_is_out_of_sight()
    {
        UIContainer.uiCamera = Camera("ui");
        var world = Camera("world");
        var target = new SceneObject("target").Transform;
        var parent = new SceneObject("parent") { Layer = 9 };
        var view = new SceneObject("view");
        new SceneObject("text").Transform.SetParent(view.Transform);

        var follower = CommonUtil.AddFollowComponent(view, target, parent, world);
        Assert.Same(follower, CommonUtil.AddFollowComponent(view, null, parent, world)); // tells that there is no anchor
        Assert.Equal((9, target), (view.Layer, follower.target));
        follower.offsetY = 5;
        target.Position = new Vector3(10.6f, -3.2f, 0);
        _world.Step();
        Assert.True(follower.visible);
        // The place is rounded down, offset included: 10.6 gives 10, and -3.2 + 5 = 1.8 gives 1.
        Assert.Equal(new Vector3(10, 1, 0), view.Transform.LocalPosition);

        // The view reaches up to 100, so 101 is just beyond it.
        target.Position = new Vector3(0, 101, 0);
        _world.Step();
        Assert.Equal((false, false), (follower.visible, view.Transform.GetChild(0).SceneObject.ActiveSelf));
        follower.disableIfInvisible = false;
        _world.Step();
        // The target is still out of sight; the switch alone brings the widget back.
        Assert.True(follower.visible);
        target.SceneObject.DestroyNow();
        _world.Step();
        Assert.False(follower.Enabled);
        Assert.Empty(_world.Errors);
    }
}
