using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using game.FrameAnim;
using Xunit;

namespace Cinderhold.Tests.Fx;

public sealed class FrameAnimationTests : IDisposable
{
    private static readonly Sprite[] _frames = [.. "0123d".Select(name => new Sprite(new Texture2D(4, 4)) { Name = name.ToString() })];

    private readonly World _world = new();
    private readonly SpriteRenderer _shown;

    public FrameAnimationTests()
    {
        _shown = new SceneObject("target").AddComponent<SpriteRenderer>();
        _shown.Sprite = _frames[4];
    }

    public void Dispose() => _world.Dispose();

    /// <summary>Returns what is visible after each of the given steps.</summary>
    private string Watch(int frames, float seconds) => string.Concat(Enumerable.Range(0, frames).Select(_ =>
    {
        _world.Step(1, seconds);
        return _shown.Sprite!.Name;
    }));

    [Theory]
    [InlineData(10, false, 0, "0123ddd")]
    [InlineData(10, true, 0, "0123012")]
    [InlineData(-10, false, 0, "210dddd")] // the last one is where it begins
    [InlineData(10, true, 0.3f, "012dddd")] // its time is up
    public void A_flip_book_shows_its_frames_in_turn(int rate, bool loop, float duration, string expected)
    {
        _world.Step(1, 1);
        var book = _shown.AddComponent<MultiFrameAnimation>();
        book.frames = _frames[..4];
        book.framerate = rate;
        book.loop = loop;
        book.spriteRenderer = _shown;
        book.Enabled = false;
        int completed = 0, finished = 0;
        book.CompleteEvent = () => completed++;
        book.FinishEvent = () => finished++;
        book.Init(duration);
        book.Play();
        string seen = _shown.Sprite!.Name + Watch(6, 0.11f);
        Assert.Equal((expected, loop && duration == 0 ? 0 : 1), (seen, finished));
        Assert.Equal(duration > 0 ? 0 : 1, completed);
    }

    [Fact]
    public void Named_books_of_the_map()
    {
        var books = _shown.AddComponent<Soldier>();
        books.Fill(("walk", _frames[..4]), ("none", []));
        books.SetAnimationState("Walk", true);
        Assert.Equal("d", _shown.Sprite!.Name);
        books.SetAnimationState("walk", false);
        Assert.Equal("0", _shown.Sprite!.Name);
        _world.Step(1, 0.05f); // one and a half
        Assert.Equal(("1", 1), (_shown.Sprite.Name, books.frameIndex));
        _world.Step(1, 5); // counts as one second; the last picture stays
        Assert.Equal("3", _shown.Sprite.Name);
        books.SetAnimationState("walk", true); // it is the same
        _world.Step(1, 0.05f);
        Assert.Equal("3", _shown.Sprite.Name);
    }

    private sealed class Soldier : SpriteRendererAnimation
    {
        public void Fill(params ReadOnlySpan<(string Name, Sprite[] Sprites)> books)
        {
            foreach (var (name, sprites) in books) mSprites.Add(new() { mAniName = name, mSprites = [.. sprites] });
        }
    }
}
