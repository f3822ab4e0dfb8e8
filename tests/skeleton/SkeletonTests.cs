using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Skeletons;

public sealed class SkeletonTests : IDisposable
{
    private readonly World _world = new();
    private readonly Skeleton _skeleton = new SceneObject("figure").AddComponent<Skeleton>();

    public SkeletonTests() => _skeleton.Data = Figure();

    public void Dispose() => _world.Dispose();

    /// <summary>
    /// Creates a body of 100 x 100 pixels on the ground, and an arm of the same size whose joint is at its lower left corner.
    /// </summary>
    private static SkeletonData Figure()
    {
        var texture = new Texture2D(100, 100);
        var body = new Sprite(texture, new Rect(0, 0, 100, 100), Vector2.Zero);
        return new SkeletonData
        {
            Parts =
            [
                new() { Name = "arm", Parent = 2, Joint = new(100, 50), Sprite = body },
                new() { Name = "root" },
                new() { Name = "body", Parent = 1, Sprite = body },
            ],
            Clips =
            [
                new() { Name = "wave", Length = 0.1f,
                    Curves = [new() { Part = 0, Value = SkeletonValue.Rotation, Keys = AnimationCurve.Linear(0, 0, 0.1f, 90) }] },
                new() { Name = "lift", Length = 0.1f, Curves = [new() { Part = 1, Value = SkeletonValue.Y, Keys = AnimationCurve.Linear(0, 0, 0.1f, 200) }] },
            ],
        };
    }

    // The arm is drawn first, so its upper left corner is the second one.
    private Vector3 ArmTip => _skeleton.Renderer!.Mesh!.Vertices[1];

    [Fact]
    public void Parts_turn_about_their_joints_and_carry_others()
    {
        Assert.True(ArmTip.Near(new(1, 1.5f, 0)));
        _skeleton.SetAnimation(0, "WAVE", false);
        _world.Step(10);
        Assert.True(ArmTip.Near(new(0, 0.5f, 0)), $"{ArmTip}");
        _skeleton.SetAnimation(0, "lift", false);
        _world.Step(10);
        Assert.True(ArmTip.Near(new(1, 3.5f, 0)), $"{ArmTip}"); // the arm is down again
        _skeleton.SetAnimation(1, "wave", false);
        _world.Step(10);
        Assert.True(ArmTip.Near(new(0, 2.5f, 0)), $"{ArmTip}"); // both tracks
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 4)]
    public void A_clip_tells_of_its_end(bool loop, int expected)
    {
        int told = 0;
        _skeleton.State!.Completed += () => told++;
        _skeleton.SetAnimation(0, "wave", loop);
        _world.Step(17, 0.025f);
        Assert.Equal((expected, "wave"), (told, _skeleton.AnimationName));
    }

    [Fact]
    public void Who_hears_of_an_end_may_play_the_next_clip()
    {
        _skeleton.SetAnimation(0, "wave", false);
        _skeleton.State!.Completed += () => _skeleton.SetAnimation(0, "lift", false);
        _world.Step(6);
        Assert.Equal("lift", _skeleton.AnimationName);
    }

    [Fact]
    public void Set_up_anew_it_stands_as_drawn_and_forgets_its_listeners()
    {
        int told = 0;
        _skeleton.State!.Completed += () => told++;
        _skeleton.SetAnimation(0, "lift", false);
        _world.Step(3);
        _skeleton.Initialize(true);
        Assert.True(ArmTip.Near(new(1, 1.5f, 0)));
        _world.Step(10);
        Assert.Equal((0, ""), (told, _skeleton.AnimationName));
    }

    [Fact]
    public void A_clip_that_is_not_there_leaves_what_plays()
    {
        _skeleton.SetAnimation(0, "wave", true);
        Assert.False(_skeleton.SetAnimation(0, "dance", true));
        Assert.Equal("wave", _skeleton.AnimationName);
    }

    [Theory]
    [InlineData("arm 0 0 50 50 0 0\n\n body 50 0 50 50 25 25", null)]
    [InlineData("arm 0 0 50 50 0", "line 1")]
    [InlineData("arm 0 0 50 50 0 0\nbody 60 0 50 50 0 0", "line 2")]
    public void An_atlas_is_read_from_lines(string text, string? fault)
    {
        SkeletonAtlas Read() => new(new TextAsset(text), new Texture2D(100, 100), DefaultMaterials.Sprite);
        if (fault != null) Assert.Contains(fault, Assert.Throws<System.IO.InvalidDataException>(Read).Message);
        else Assert.Equal([50, 50], Figure().With(Read(), 1).Parts.Where(part => part.Sprite != null).Select(part => part.Sprite!.Rect.Width));
    }
}
