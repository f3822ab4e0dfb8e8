using System;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.City;

public sealed class MarchingCrowdTests : IDisposable
{
    private readonly World _world = new();
    private readonly NoisyZombieComponent _crowd = new SceneObject("crowd").AddComponent<NoisyZombieComponent>();

    public MarchingCrowdTests()
    {
        (_crowd.noisyZombieAnimate, _crowd.samples) = (NoisyZombieAnimateType.NZA_3D, [new SceneObject("figure")]);
        _crowd.minimumDistance = 10;
        _crowd.maximumDistance = 20;
        _crowd.minimumScale = 1;
        _crowd.maximumScale = 3;
        March(10);
    }

    public void Dispose() => _world.Dispose();

    [Fact]
    public void Half_way_the_rectangle_has_half_changed_its_size_and_lies_along_the_march()
    {
        _crowd.OnVisible(5);
        Assert.Equal(new Vector3(5, 0, 0), _crowd.Transform.LocalPosition);
        Assert.All(_crowd.zombies, zombie => Assert.True(
            zombie.tranZombie.LocalPosition.Near(new Vector3(zombie.relativePosition.Y * 0.625f, zombie.relativePosition.X * -0.75f, 0))));
    }

    [Fact]
    public void A_crowd_that_is_made_anew_turns_and_scales_its_new_figures()
    {
        _crowd.OnUpdateCameraDistance(99);
        _world.Step();
        March(10);
        _crowd.OnUpdateCameraDistance(99);
        _world.Step();
        Assert.Equal(5, _crowd.Transform.ChildCount);
        Assert.All(_crowd.zombies, zombie => Assert.True(zombie.tranZombie is { Forward.X: > 0.99f, LocalScale.X: 3 }));
    }

    [Fact]
    public void A_march_without_time_has_arrived()
    {
        March(0);
        Assert.Equal(new Vector3(10, 0, 0), _crowd.Transform.LocalPosition);
    }

    [Fact]
    public void A_crowd_without_a_size_stands_on_one_point()
    {
        _crowd.GenerateZombies(5, Vector3.Zero, Vector3.UnitX, Vector2.Zero, Vector2.One, 10, 0);
        Assert.All(_crowd.zombies, zombie => Assert.Equal(Vector3.Zero, zombie.tranZombie.LocalPosition));
    }

    [Theory]
    [InlineData(1, "walk-2")]
    [InlineData(10, "idle-2")]
    public void Flat_figures_play_the_state_of_their_heading(float time, string state)
    {
        var sample = new SceneObject("flat");
        sample.AddComponent<Animator>().Controller =
            new AnimatorController { States = [new() { Name = "idle-0" }, new() { Name = "walk-0" }, new() { Name = state }] };
        sample.AddComponent<Battle2DElementInfo>();
        (_crowd.noisyZombieAnimate, _crowd.samples) = (NoisyZombieAnimateType.NZA_2D, [sample]);
        March(10);
        _crowd.OnVisible(time);
        _world.Step();
        Assert.All(_crowd.zombies, zombie => Assert.True(zombie.tranZombie.GetComponent<Animator>()!.GetCurrentStateInfo().IsName(state)));
    }

    [Fact]
    public void Hiding_takes_a_moment_in_which_it_can_be_called_off()
    {
        _crowd.OnInvisible();
        _world.Step(2);
        _crowd.OnVisible(1);
        _world.Step(10);
        Assert.True(_crowd.IsVisible);
        _crowd.OnInvisible();
        _world.Step(10);
        var hiddenAt = _crowd.Transform.LocalPosition;
        _world.Step(10);
        Assert.Equal((false, hiddenAt), (_crowd.IsVisible, _crowd.Transform.LocalPosition));
    }

    private void March(float seconds) =>
        _crowd.GenerateZombies(5, Vector3.Zero, new Vector3(10, 0, 0), new Vector2(4, 8), new Vector2(2, 2), seconds, 0);
}
