using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Tests.Assets;
using Xunit;

namespace Cinderhold.Tests.Engine;

public sealed class ClipTests : IDisposable
{
    private const string Glow = """
        { "curves": { "position.x": [[0, 0, "line"], [0.4, 4]], "lamp: SpriteRenderer.color": [[0, "#FFFFFF00", "line"], [0.4, "#FFFFFF"]] },
          "events": [{ "time": 0.2, "call": "OnHit", "number": 7 }, { "time": 0.4, "call": "OnEnd" }] }
        """;

    private readonly World _world = new();
    private readonly PackedContent _content;
    private readonly SceneObject _thing = new("thing"), _lamp = new("lamp");
    private readonly ClipPlayer _player;
    private readonly Hearer _hearer;

    public ClipTests()
    {
        _content = new(("resources/Glow.clip.json", Glow), ("resources/Glow.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='4' height='4'/>"),
            ("resources/Step.clip.json",
                """
                { "wrap": "Loop", "length": 0.2, "curves": { "position.x": [[0, 10, "step"], [0.1, 20]],
                  "lamp: SpriteRenderer.sprite": [[0, "Glow"], [0.1, null]], "lamp: active": [[0, 1]] } }
                """),
            ("resources/Lamp.data.json", """
            { "type": "AnimatorController", "parameters": [{ "name": "Go", "kind": "Trigger" }, { "name": "pace", "value": 1 }],
              "states": [
                { "name": "idle", "clip": "Glow", "transitions": [{ "to": "step", "when": [{ "parameter": "Go" }], "fade": 0.2 }] },
                { "name": "step", "clip": "Step", "speedParameter": "pace", "behaviors": [{ "type": "Told", "word": "step" }],
                  "transitions": [{ "to": "idle", "after": 2, "fade": 0 }] }] }
            """));
        _lamp.Transform.SetParent(_thing.Transform);
        _lamp.AddComponent<SpriteRenderer>();
        _player = _thing.AddComponent<ClipPlayer>();
        _hearer = _thing.AddComponent<Hearer>();
    }

    public void Dispose()
    {
        _content.Dispose();
        _world.Dispose();
    }

    public sealed class Hearer : Component
    {
        public readonly List<string> Heard = [];
        private void OnHit(int strength) => Heard.Add("hit " + strength);
        private void OnEnd() => Heard.Add("end");
    }

    public sealed class Told : StateBehavior
    {
        public string Word = "";
        public override void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer) => animator.GetComponent<Hearer>()!.Heard.Add("into " + Word);
        public override void OnStateExit(Animator animator, AnimatorStateInfo state, int layer) => animator.GetComponent<Hearer>()!.Heard.Add("out of " + Word);
    }

    private AnimationClip Clip(string name) => BuiltInAssets.Load<AnimationClip>(name)!;

    private string Xs(int frames)
    {
        var seen = new List<float>();
        for (int i = 0; i < frames; i++)
        {
            _world.Step(1, 0.1f);
            seen.Add(_thing.Transform.LocalPosition.X);
        }
        return string.Join(" ", seen.Select(x => MathF.Round(x, 2).ToString(CultureInfo.InvariantCulture)));
    }

    [Fact]
    public void A_clip_moves_its_object_and_parts_and_makes_its_calls()
    {
        Assert.Empty(_content.Faults);
        _player.Add(Clip("Glow"));
        Assert.True(_player.Play("Glow"));
        Assert.Equal("1 2 3 4 4", Xs(5));
        Assert.Equal((1, false), (_lamp.GetComponent<SpriteRenderer>()!.Color.A, _player.IsPlaying));
        Assert.Equal(["hit 7", "end"], _hearer.Heard);
        _player.Rewind();
        Assert.Equal(0, _thing.Transform.LocalPosition.X);
    }

    [Fact]
    public void Clips_loop_show_sprites_and_take_over_from_one_another()
    {
        _player.Add(Clip("Glow"));
        _player.Add(Clip("Step"), "walk");
        _player.Play("walk");
        Assert.Equal("20 10 20 10", Xs(4));
        var sprite = _lamp.GetComponent<SpriteRenderer>()!;
        Assert.NotNull(sprite.Sprite);
        _world.Step(1, 0.1f);
        Assert.Null(sprite.Sprite);
        _player["Glow"]!.Speed = 0;
        _player.CrossFade("Glow", 0.2f);
        Assert.Equal("5 0 0", Xs(3));
        Assert.False(_player.IsPlayingClip("walk"));
    }

    [Fact]
    public void An_animator_goes_from_state_to_state()
    {
        var animator = _thing.AddComponent<Animator>();
        animator.Controller = BuiltInAssets.Load<AnimatorController>("Lamp");
        Assert.Equal("1 2", Xs(2));
        Assert.True(animator.HasState(0, Animator.StringToHash("Base Layer.step")) && !animator.HasState(0, Animator.StringToHash("run")));
        animator.SetTrigger("Go");
        Assert.Equal("11.5 10 20 10 1", Xs(5));
        Assert.Equal(["hit 7", "into step", "end", "out of step"], _hearer.Heard);
        animator.SetFloat("pace", 0);
        animator.Play("step", 0, 0.5f);
        Assert.Equal("20 20", Xs(2));
        Assert.True(animator.GetCurrentStateInfo().IsName("step"));
    }

    [Theory]
    [InlineData("run", "Go", "there is no state 'run'")]
    [InlineData("idle", "Stop", "there is no parameter 'Stop'")]
    public void A_controller_has_where_it_leads(string to, string parameter, string fault)
    {
        using var content = new PackedContent(("resources/Bad.data.json", $$"""
            { "type": "AnimatorController", "parameters": [{ "name": "Go" }],
              "states": [{ "name": "idle", "transitions": [{ "to": "{{to}}", "when": [{ "parameter": "{{parameter}}" }] }] }] }
            """));
        Assert.Equal([$"resources/Bad.data.json:2: {fault}"], content.Faults);
    }

    [Theory]
    [InlineData("bulb: scale", "'Lamp' has no 'bulb'")]
    [InlineData("glass: SpriteRenderer.color.a", "'glass' has no SpriteRenderer")]
    [InlineData("glass: active", null)]
    public void A_template_has_what_its_clips_move(string moved, string? fault)
    {
        using var content = new PackedContent(("resources/Shine.clip.json", $$"""{ "curves": { "{{moved}}": [[0, 1]] } }"""),
            ("resources/Lamp.json", """{ "ClipPlayer": { "_clip": "Shine" }, "children": [{ "name": "glass" }] }"""));
        Assert.Equal(fault == null ? [] : [$"resources/Lamp.json:1: 'Shine' moves '{moved}', but {fault}"], content.Faults);
    }

    [Theory]
    [InlineData("""{ "curves": { "SpriteRenderer.colour": [[0, 1]] } }""", "SpriteRenderer has no 'colour' that a clip could move")]
    [InlineData("""{ "curves": { "position.x": [[1, 1], [0, 1]] } }""", "keys stand in the order of their times")]
    [InlineData("""{ "curves": { "SpriteRenderer.sprite": [[0, "Nothing"]] } }""", "there is no Sprite 'Nothing'")]
    public void Faults_of_a_clip_are_told(string clip, string fault)
    {
        using var content = new PackedContent(("resources/Bad.clip.json", clip));
        Assert.Contains(fault, Assert.Single(content.Faults));
    }
}
