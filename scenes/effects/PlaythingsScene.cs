/*
 * Fills a grid with small groups of components, one group for each Add method, and configures them
 * so that most run on their own. Whatever needs a call is put into a list as an action while Build
 * runs. The second step calls these actions in the order in which they were added, and the last
 * one shakes the camera that Begin returned. Many objects are created inactive and activated at
 * the end of their method, so that their components find every setting in place.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using game.FrameAnim;

namespace Cinderhold.Scenes;

/// <summary>Shows small components for templates that work without being called. Each group has a place of its own.</summary>
public sealed class PlaythingsScene : ComponentGrid
{
    private static readonly string[] _pieces = ["shield", "bell", "skull", "leaf", "flame", "moth"];

    /// <summary>
    /// The Add methods leave their delayed calls here. Each action captures the objects it needs,
    /// so they don't have to be kept in fields.
    /// </summary>
    private readonly List<Action> _late = [];
    private ShakeEffect _quake = null!;

    public override string About => "small components that swap pictures, wander, hop, glow, show and hide things";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("they begin", static () => { }, 0.4f),
        new("all that wait for a call", () => _late.ForEach(static call => call()), 0.6f),
        new("later", static () => { }, 1.2f),
        new("a quake", () => _quake.Shake(), 0.2f),
    ];

    public override void Build()
    {
        var camera = Begin();
        // The amount for z is 0, so the quake moves the camera only across the picture and not
        // toward it.
        _quake = camera.AddComponent<ShakeEffect>();
        (_quake.shakeCamera, _quake.time, _quake.amountX, _quake.amountY, _quake.amountZ) = (camera, 0.6f, 0.3f, 0.3f, 0);

        AddFlipBook();
        AddRandomPieces();
        AddWanderers();
        AddHoppers();
        AddSparks();
        AddPile();
        AddHomecoming();
        AddVisitors();
        AddFlag();
        AddGlow();
        AddAtlasSprites();
    }

    private void AddFlipBook()
    {
        var book = Picture(Place("MultiFrameAnimation"), "art/pieces/shield", 0, 0).AddComponent<MultiFrameAnimation>();
        (book.spriteRenderer, book.framerate, book.loop) = (book.GetComponent<SpriteRenderer>(), 5, true);
        book.frames = [.. _pieces.Select(Piece)];
        // This picture is already active, so the frames have to be assigned before Init and Play
        // are called by hand.
        book.Init(0);
        book.Play();
    }

    private void AddRandomPieces()
    {
        var place = Place("RandomSprite");
        for (int i = 0; i < 3; i++)
        {
            // The picture stays inactive until its list of sprites is filled, because RandomSprite
            // gets no further call that would make it choose.
            var chosen = Picture(place, "art/pieces/shield", i - 1, 0, 0.7f, active: false).AddComponent<RandomSprite>();
            chosen.sprites = [.. _pieces.Select(Piece)];
            chosen.SceneObject.SetActive(true);
        }
    }

    /// <summary>Adds two moths that fly back and forth, with a pause between two flights.</summary>
    private void AddWanderers()
    {
        var place = Place("RandomWalkInXYPlane");
        // The two states hand over to each other through triggers. Walking ends with "rest", whose
        // transition leads to "resting", and the wait there ends with "walk", which leads back.
        // The entries of nextStates are therefore names of parameters, despite their name, and
        // have to match the conditions of the transitions.
        var manners = new AnimatorController
        {
            Parameters = [new() { Name = "rest", Kind = AnimatorParameterKind.Trigger }, new() { Name = "walk", Kind = AnimatorParameterKind.Trigger }],
            States =
            [
                new()
                {
                    Name = "walking", Transitions = [new() { To = "resting", When = [new() { Parameter = "rest" }] }],
                    Behaviors = [new RandomWalkInXYPlane { walkTime = 1.5f, walkRange = 0.8f, walkSpeed = 1.5f, turnSpeed = 360, nextStates = ["rest"] }],
                },
                new()
                {
                    Name = "resting", Transitions = [new() { To = "walking", When = [new() { Parameter = "walk" }] }],
                    Behaviors = [new RandomWaitForSecondState { minWaitTime = 0.2f, maxWaitTime = 0.6f, nextStates = ["walk"] }],
                },
            ],
        };
        var animators = new Animator[2];
        for (int i = 0; i < animators.Length; i++)
            (animators[i] = Picture(place, "art/pieces/moth", 0, 0, 0.6f).AddComponent<Animator>()).Controller = manners;
        // Unlike nextStates above, stateNames holds names of states, so it has to follow the Name
        // values in the controller.
        var start = place.AddComponent<AnimatorRandomPlayer>();
        (start.anis, start.stateNames) = (animators, ["walking", "resting"]);
    }

    private void AddHoppers()
    {
        var hopper = Picture(Place("AnimationHelper"), "art/pieces/bell", 0, 0, active: false);
        var player = hopper.AddComponent<ClipPlayer>();
        // The player must not start a clip on its own, since AnimationHelper is given the order of
        // the clips.
        player.PlayAutomatically = false;
        // Each clip moves one member away from 0 and back, so that it ends where it began. For
        // example, "hop" raises y to 0.8 after 0.25 seconds and is at 0 again after 0.5.
        foreach (var (name, member, to) in new[] { ("hop", "position.y", 0.8f), ("nod", "rotation.z", 40f) })
            player.Add(new AnimationClip
            {
                Name = name,
                Length = 0.5f,
                Curves = [new() { Member = member, Values = new AnimationCurve(new() { Time = 0 }, new() { Time = 0.25f, Value = to }, new() { Time = 0.5f }) }],
            });
        // The entries are names of clips added above, and a name may occur more than once: "hop"
        // stands both before and after "nod".
        var turns = hopper.AddComponent<AnimationHelper>();
        (turns.states, turns.delayTime) = (["hop", "nod", "hop"], 0.2f);
        var pace = hopper.AddComponent<AnimationSpeedSetter>();
        (pace.ani, pace.groups) = (player, [new() { state = "nod", fps = 30 }]);
        hopper.SetActive(true);
    }

    private void AddSparks()
    {
        var place = Place("ParticleRandomPlay, ScaleParticles");
        // The object is inactive while the system and its three helper components are set up, so
        // no particle appears with unfinished settings.
        var sparks = new SceneObject("sparks", active: false).AddComponent<ParticleSystem>();
        sparks.Transform.SetParent(place, keepWorldPlacement: false);
        (sparks.Loop, sparks.Rate, sparks.Lifetime, sparks.Speed, sparks.Size, sparks.StartColor) = (true, 30, 1.5f, 1.5f, 0.2f, UiKit.Glow);
        sparks.Sprites = [BuiltInAssets.Load<Sprite>("art/effects/ember")];
        var start = sparks.AddComponent<ParticleRandomPlay>();
        (start.ps, start.maxDelay) = (sparks, 0.2f);
        sparks.AddComponent<ScaleParticles>().ScaleSize = 0.9f;
        sparks.AddComponent<ParticleShaderAdjustColor>().color = new Color(1, 0.8f, 0.5f);
        sparks.SceneObject.SetActive(true);
    }

    /// <summary>
    /// Adds a pile whose pieces bounce along the z axis, which points upward on the map. The pile is rotated, so that they also
    /// bounce upward in this scene.
    /// </summary>
    private void AddPile()
    {
        var pile = Place("ResPileAnim").AddComponent<ResPileAnim>();
        // The floor's turn of -90 degrees around x makes its z axis point upward, as the bounce
        // needs. It also enlarges its children 80 times, which is why the measures of the pieces
        // below are so small.
        var floor = new SceneObject("floor").Transform;
        floor.SetParent(pile.Transform, keepWorldPlacement: false);
        (floor.LocalEulerAngles, floor.LocalScale) = (new Vector3(-90, 0, 0), new Vector3(80));
        for (int i = 0; i < 6; i++)
        {
            var piece = new SceneObject("piece").Transform;
            piece.SetParent(floor, keepWorldPlacement: false);
            // The six pieces are spread around the middle. The first is at -2.5 * 0.005 = -0.0125,
            // which the floor's scale turns into -1, and the last ends up at 1.
            piece.LocalPosition = new Vector3((i - 2.5f) * 0.005f, 0, 0);
            var coin = Picture(piece, "art/ui/icon-coin", 0, 0, 0.005f);
            // This turn cancels that of the floor, so the coin faces the camera again. It is made
            // on a child, which leaves the piece itself free for the animation.
            coin.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
            pile.res!.Add(piece);
        }
        _late.Add(pile.PlayPileAnim);
    }

    private void AddHomecoming()
    {
        var place = Place("FlyDropResource");
        var purse = Picture(place, "art/ui/icon-heart", 0.9f, 0).Transform;
        var dropped = Picture(place, "art/ui/icon-coin", -0.9f, 0, 0.6f).AddComponent<FlyDropResource>();
        // The coin has no target until the second step, so it rests in its place and the flight
        // can be seen from its start.
        _late.Add(() => dropped.SetFollowTarget(purse));
    }

    private void AddVisitors()
    {
        var place = Place("DelayShow, AutoHide, AutoDestroy");
        // The three components get the same time, so that their effects can be compared side by
        // side.
        Picture(place, "art/pieces/leaf", -1, 0, 0.7f).AddComponent<DelayShow>().delayTime = 0.8f;
        Picture(place, "art/pieces/flame", 0, 0, 0.7f).AddComponent<AutoHide>().delay = 0.8f;
        Picture(place, "art/pieces/skull", 1, 0, 0.7f).AddComponent<AutoDestroy>().lifeTime = 0.8f;
    }

    /// <summary>Adds a flag with a baked animation: each frame is a list of vertices.</summary>
    private void AddFlag()
    {
        // The flag is a strip of 8 columns between 9 pairs of vertices, 18 in all. Vertex i
        // belongs to pair i / 2, and i % 2 tells whether it is on the lower or the upper edge. The
        // texture coordinates, the triangles and the frames all rely on this numbering.
        const int frames = 12, columns = 8;
        var place = Place("BakedAnimationPlayer");
        var flag = new SceneObject("flag", active: false);
        flag.Transform.SetParent(place, keepWorldPlacement: false);
        flag.AddComponent<MeshFilter>();
        flag.AddComponent<MeshRenderer>().SharedMaterial = new Material("Engine/Sprite") { Color = UiKit.Glow };
        var player = flag.AddComponent<BakedAnimationPlayer>();
        // Column i is made of two triangles with the vertices 2i to 2i + 3. The last column, 7,
        // ends with vertex 17, which is also the last vertex.
        player.model = new BakedAnimationModel
        {
            uv = [.. Enumerable.Range(0, (columns + 1) * 2).Select(i => new Vector2((float)(i / 2) / columns, i % 2))],
            triangles = [.. Enumerable.Range(0, columns).SelectMany(i => new[] { 2 * i, 2 * i + 1, 2 * i + 2, 2 * i + 2, 2 * i + 1, 2 * i + 3 })],
        };
        // Each frame moves the wave on by a twelfth of a turn, so the frame after the last would
        // equal the first and a clip repeats without a jump. The height of the wave grows along
        // the flag: pair 0 stays still, as if held by a pole, while pair 8 of "storm" swings by
        // 0.25 * 8 / 8 * 2 = 0.5. At 12 frames per second, a cycle lasts one second.
        player.clips = [.. new[] { ("breeze", 0.08f), ("storm", 0.25f) }.Select(clip => new BakedAnimationClip
        {
            clipName = clip.Item1, fps = frames,
            frames = [.. Enumerable.Range(0, frames).Select(frame => new BakedFrameInfo
            {
                vertices = [.. Enumerable.Range(0, (columns + 1) * 2).Select(i => new Vector3(i / 2 * 0.25f - 1,
                    i % 2 - 0.5f + clip.Item2 * (i / 2) / columns * 2 * MathF.Sin(i / 2 - frame * MathF.Tau / frames), 0))],
            })],
        })];
        // The queue refers to the clips by clipName, so a clip that is renamed above has to be
        // renamed here too.
        var sequence = flag.AddComponent<SequencePlayAnimationComponent>();
        (sequence.player, sequence.animationQueue, sequence.cyclePerAction) = (player, ["breeze", "storm"], 1);
        flag.SetActive(true);
    }

    private void AddGlow()
    {
        var place = Place("MaterialFloatParamDriver");
        var turning = Picture(place, "art/effects/saw", -0.7f, 0);
        turning.AddComponent<Rotato_OBJ>().rotate = new Vector3(0, 0, 180);
        var dyed = Picture(place, "art/pieces/shield", 0.7f, 0, active: false);
        var material = new Material("Sprites/ColorMask");
        material.SetColor("_ColorMaskTo", new Color(1, 0.3f, 0.3f));
        // The material is in place before the driver is activated, because the driver finds
        // "_Blend" by its name and needs a shader that has it.
        dyed.GetComponent<SpriteRenderer>()!.SharedMaterial = material;
        var driver = dyed.AddComponent<MaterialFloatParamDriver>();
        (driver.paramName, driver.endVal) = ("_Blend", 1);
        dyed.SetActive(true);
    }

    /// <summary>Adds a sprite that is found by its name in a sprite pack, and a sprite from an interface atlas.</summary>
    private void AddAtlasSprites()
    {
        var place = Place("EngineSpritePack, ToggleRenderer, SingleUISpriteRenderer");
        var pack = place.AddComponent<EngineSpritePack>();
        // The groups have to be filled before GetSprite is called, since the search runs over
        // them.
        pack.groups = [new() { sprites = [.. _pieces.Select(Piece)] }];
        var found = Picture(place, "art/pieces/leaf", -0.7f, 0).GetComponent<SpriteRenderer>()!;
        // The search uses the name of the sprite itself, which need not equal the short name
        // "bell". The sprite found replaces the leaf that the picture began with.
        found.Sprite = pack.GetSprite(Piece("bell").Name);
        var toggle = found.AddComponent<ToggleRenderer>();
        toggle.target = found;
        _late.Add(toggle.Toggle);

        // This object is put together by hand and not with Picture, because the component draws
        // through a mesh filter and a mesh renderer.
        var icon = new SceneObject("icon", active: false);
        icon.Transform.SetParent(place, keepWorldPlacement: false);
        icon.Transform.LocalPosition = new Vector3(0.7f, 0, 0);
        icon.AddComponent<MeshFilter>();
        icon.AddComponent<MeshRenderer>();
        var sprite = icon.AddComponent<SingleUISpriteRenderer>();
        (sprite.atlas, sprite.spriteName) = (BuiltInAssets.Load<WidgetAtlas>("UI/Atlas/KitAtlas"), "icon-coin");
        icon.SetActive(true);
    }
}
