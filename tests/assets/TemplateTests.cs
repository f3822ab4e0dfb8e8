using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Assets;

public sealed class TemplateTests : IDisposable
{
    private readonly World _world = new();

    public void Dispose() => _world.Dispose();

    [Authored]
    public class Stage
    {
        public string Name = "";
        public float[] Odds = [];
    }

    public sealed class LongStage : Stage
    {
        public int Pages;
    }

    /// <summary>A component with a member of every kind that templates can set.</summary>
    public sealed class Everything : Component
    {
        public bool Flag;
        public byte Small;
        public long Large;
        public double Exact;
        public Ease Ease;
        public Vector3 Place;
        public Quaternion Turn;
        public Color Tint;
        public Rect Area;
        public AnimationCurve? Curve;
        public int? Maybe;
        public List<Stage> Stages = [];
        public Everything? Sister;
        public Component? Any;
        public SceneObject? Child;
        public SceneObject? Effect;
        public Sprite? Icon;
        public Texture? Picture;
        public Material? Paint;
        public Camp? Camp;
        public int Untouched = 7;
        [Authored] private readonly List<string> _words = ["gone"];
        [Authored] public string Title { get; set; } = "";
        public string Words => string.Join(" ", _words);
        [NotAuthored] public string AtCreation = "";
        private void OnCreated() => AtCreation = $"{Title} {Child?.Name}";
    }

    public sealed class Camp : DataAsset
    {
        public int[] Tents = [];
        public Camp? Next;
    }

    private const string All = """
        {
          "layer": "UI", "position": [1, 2, 3], "scale": 2, // comments may stand anywhere
          "Everything": {
            "flag": true, "small": 200, "large": 5000000000, "exact": 0.1, "ease": "outBack", "place": [1, 2, 3], "turn": [0, 0, 90],
            "tint": "#FF8000", "area": [1, 2, 3, 4], "curve": [[0, 0, 0, 1], [1, 1]], "maybe": 5, "title": "Camp", "_words": ["one", "two"],
            "stages": [{ "name": "first", "odds": [0.5, 1] }, { "type": "LongStage", "pages": 3 }, ["third"]],
            "sister": "@second", "any": "@second:SpriteRenderer", "child": "./second/third", "effect": "fx/Spark",
            "icon": "ART/flame", "picture": "art/flame", "paint": "Paint", "camp": "Camps",
          },
          "children": [
            { "name": "second", "id": "second", "active": false, "rotation": 90,
              "Everything": { "child": "../second", "sister": "/" }, "SpriteRenderer": { "enabled": false },
              "children": [{ "name": "third" }] },
          ],
        }
        """;

    [Fact]
    public void A_template_keeps_every_kind_of_value_and_reference()
    {
        using var content = new PackedContent(
            ("resources/Match/All.json", All),
            ("resources/fx/Spark.json", """{ "SpriteRenderer": { "sprite": "art/flame", "sortingOrder": 4 } }"""),
            ("resources/Paint.material.json", """{ "shader": "Engine/Sprite", "renderQueue": 1100, "_Color": "#80808080", "_MainTex": "art/flame" }"""),
            ("resources/Camps.data.json", """{ "type": "Camp", "tents": [1, 2], "next": "Camps" }"""),
            ("art/flame.svg", PackedContent.OfGame("art/pieces/flame.svg")));
        Assert.Empty(content.Faults);

        var template = BuiltInAssets.Load<SceneObject>("match/all")!;
        Assert.True(template.IsTemplate);
        Assert.Empty(Scenes());
        var root = EngineObject.Copy(template);
        var all = root.GetComponent<Everything>()!;
        var second = root.Transform.Find("second")!.SceneObject;

        Assert.Equal(("All(Clone)", 9, new Vector3(1, 2, 3), new Vector3(2)), (root.Name, root.Layer, root.Transform.LocalPosition, root.Transform.LocalScale));
        Assert.Equal((true, (byte)200, 5_000_000_000, 0.1, Ease.OutBack), (all.Flag, all.Small, all.Large, all.Exact, all.Ease));
        Assert.Equal((new Vector3(1, 2, 3), new Color(1, 128 / 255f, 0), new Rect(1, 2, 3, 4), 5, 7),
            (all.Place, all.Tint, all.Area, all.Maybe, all.Untouched));
        Assert.Equal(90, Rotation.ToEuler(all.Turn).Z, 0.01f);
        Assert.Equal((0, 1, "one two"), (all.Curve!.Evaluate(0), all.Curve.Evaluate(1), all.Words));
        Assert.Equal(["first", "", "third"], all.Stages.Select(stage => stage.Name));
        Assert.Equal((3, 0.5f), (Assert.IsType<LongStage>(all.Stages[1]).Pages, all.Stages[0].Odds[0]));

        Assert.Same(second.GetComponent<Everything>(), all.Sister);
        Assert.Same(all, all.Sister!.Sister);
        Assert.Same(second, all.Sister.Child);
        Assert.Same(second.GetComponent<SpriteRenderer>(), all.Any);
        Assert.False(((SpriteRenderer)all.Any!).Enabled || second.ActiveSelf);
        Assert.Equal((9, 90f), (second.Layer, MathF.Round(second.Transform.LocalEulerAngles.Z)));
        Assert.Equal(("third", "Camp third"), (all.Child!.Name, all.AtCreation));

        Assert.True(all.Effect!.IsTemplate);
        Assert.Same(all.Icon, all.Effect.GetComponent<SpriteRenderer>()!.Sprite);
        Assert.Same(all.Picture, all.Icon!.Texture);
        Assert.Equal((1100, all.Picture), (all.Paint!.RenderQueue, all.Paint.MainTexture));
        Assert.Equal(2, all.Camp!.Tents.Length);
        Assert.Same(all.Camp, all.Camp.Next);
        Assert.Empty(_world.Errors);
    }

    [Fact]
    public void A_template_may_begin_with_another_one_more_than_once()
    {
        using var content = new PackedContent(
            ("resources/Button.json",
                """
                { "Everything": { "title": "plain", "small": 1, "child": "@label" },
                  "children": [{ "name": "label", "id": "label", "Everything": { "title": "OK" } }] }
                """),
            ("resources/Dialog.json", """
                { "children": [
                  { "from": "Button", "name": "yes", "Everything": { "title": "big" },
                    "children": [{ "name": "label", "Everything": { "title": "Yes" } }, { "name": "star" }] },
                  { "from": "Button", "name": "no", "id": "no", "Everything": { "sister": "@no.label" } } ] }
                """));
        Assert.Empty(content.Faults);
        var dialog = EngineObject.Copy(BuiltInAssets.Load<SceneObject>("Dialog")!).Transform;
        var (yes, no) = (dialog.Find("yes")!.GetComponent<Everything>()!, dialog.Find("no")!.GetComponent<Everything>()!);
        Assert.Equal(("big", 1, "plain", 1), (yes.Title, yes.Small, no.Title, no.Small));
        Assert.Equal(("Yes", 2, "OK", 1), (yes.Child!.GetComponent<Everything>()!.Title, yes.Transform.ChildCount, no.Sister!.Title, no.Transform.ChildCount));
        Assert.Same(no.Child!.Transform.Parent, no.Transform);
    }

    [Fact]
    public void Components_are_found_below_a_template_as_below_its_copy()
    {
        using var content = new PackedContent(("resources/T.json", """
            { "children": [{ "name": "off", "active": false, "children": [{ "name": "under", "Camera": {} }] }, { "name": "on", "Camera": {} }] }
            """));
        var template = BuiltInAssets.Load<SceneObject>("T")!;
        Assert.Equal("on", template.GetComponentInChildren<Camera>()!.Name);
        Assert.Equal("on", Assert.Single(template.GetComponentsInChildren<Camera>()).Name);
    }

    [Fact]
    public void The_objects_of_a_scene_become_roots_and_find_each_other_from_the_start()
    {
        using var content = new PackedContent(
            ("resources/Scenes/First.json", """{ "children": [{ "name": "a", "Finder": { "seeks": "b" } }, { "name": "b", "Finder": { "seeks": "a" } }] }"""));
        var old = new SceneObject("old");
        Cinderhold.Engine.Scenes.Load("First");
        _world.Step();
        Assert.True(old == null);
        Assert.Equal(["a", "b"], Scenes());
        Assert.All(Cinderhold.Engine.Scenes.FindAll<Finder>(), finder => Assert.True(finder.Found));
    }

    public sealed class Finder : Component
    {
        public string Seeks = "";
        [NotAuthored] public bool Found;
        private void OnCreated() => Found = SceneObject.Find(Seeks) != null;
    }

    private static IEnumerable<string> Scenes() => Cinderhold.Engine.Scenes.Roots.Select(root => root.Name);
}
