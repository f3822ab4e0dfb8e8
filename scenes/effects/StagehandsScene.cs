/*
 * Fills a grid with groups of components that act on other objects, and configures each group in
 * an Add method of its own. Changes that should be seen happening are stored as actions, which the
 * second step calls in the order in which Build added them. Swing, Sparks and Square make the
 * clips, particles and squares that several groups need. Where a component needs its targets from
 * the start, its object stays inactive until they are set, so the order of the lines within a
 * method matters.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows small components that dye, follow, create, hide and animate other objects.</summary>
public sealed class StagehandsScene : ComponentGrid
{
    /// <summary>
    /// Holds calls that the Add methods prepare for the second step. The actions keep hold of their
    /// objects, so the scene needs no fields for them.
    /// </summary>
    private readonly List<Action> _late = [];

    public override string About => "small components that dye, follow, create, hide and animate other objects";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("they begin", static () => { }, 0.4f),
        new("all that wait for a call", () => _late.ForEach(static call => call()), 0.4f),
        new("later", static () => { }, 1.2f),
    ];

    public override void Build()
    {
        // AddFollower creates a second camera, so the camera of the grid is marked as the main
        // one.
        Begin().IsMain = true;
        AddDancers();
        AddAnnouncer();
        AddWalker();
        AddDyedSparks();
        AddDyedShields();
        AddShadows();
        AddCollectedMeshes();
        AddFarMeshes();
        AddOrder();
        AddGuests();
        AddFollower();
        AddPack();
    }

    /// <summary>Adds three animators that change their state together. Each object shows which state it is in.</summary>
    private void AddDancers()
    {
        var place = Place("BatchAnimatorSingleStatePlayer, AnimationStateChangeDispatcher");
        // Each tuple becomes a state with its own looping clip. The dispatcher passes the state's
        // name on as param, and StateColor compares it with "hop", so that state can only be
        // renamed in both places.
        var dances = new AnimatorController
        {
            States = [.. new[] { ("hop", "position.y", 0.6f), ("nod", "rotation.z", 60f) }.Select(dance => new AnimatorController.State
            {
                Name = dance.Item1, Clip = Swing(dance.Item2, dance.Item3), Behaviors = [new AnimationStateChangeDispatcher { param = dance.Item1 }],
            })],
        };
        var dancers = new Animator[3];
        for (int i = 0; i < dancers.Length; i++)
        {
            // The clips write to the position and rotation of the dancer itself. Its place in the
            // row, at -1, 0 or 1, is therefore given to a holder, and the dancer swings around the
            // holder's origin.
            var holder = new SceneObject("holder").Transform;
            holder.SetParent(place, keepWorldPlacement: false);
            holder.LocalPosition = new Vector3(i - 1, 0, 0);
            var dancer = Picture(holder, "art/pieces/bell", 0, 0, 0.7f);
            dancer.AddComponent<StateColor>();
            (dancers[i] = dancer.AddComponent<Animator>()).Controller = dances;
        }
        // The leader gets its animators and the first state while it is inactive, so that it finds
        // all three when it starts.
        var leader = new SceneObject("leader", active: false).AddComponent<BatchAnimatorSingleStatePlayer>();
        (leader.anis, leader.initStateName, leader.needRandom) = (dancers, "hop", true);
        leader.SceneObject.SetActive(true);
        _late.Add(() => leader.SwitchState("nod"));
    }

    /// <summary>Adds a clip that reports its end. Then another piece is shown.</summary>
    private void AddAnnouncer()
    {
        var shown = Picture(Place("AnimationAction"), "art/pieces/skull", 0, 0);
        shown.AddComponent<AnimationAction>().OnShowFinished = () => shown.GetComponent<SpriteRenderer>()!.Sprite = Piece("leaf");
        // Swing returns a looping clip, which is set to play once here so that its end is reached
        // a single time. The event at 0.5 seconds, the full length, calls AnimationAction by the
        // name of a function, so that component has to be on the object that plays the clip.
        var clip = Swing("rotation.z", 90);
        (clip.Name, clip.Wrap, clip.Events) = ("show", ClipWrap.Once, [new() { Time = clip.Length, Call = AnimationAction.ShowFinishedFunctionName }]);
        var player = shown.AddComponent<ClipPlayer>();
        player.Add(clip);
        _late.Add(() => player.Play("show"));
    }

    private void AddWalker()
    {
        var walker = (SceneObject)ResourceFacade.instance.LoadTemplate("Samples/SampleWalker", false)!;
        walker.Transform.SetParent(Place("SpriteRendererAnimation"), keepWorldPlacement: false);
        // The names "pieces" and "lights" belong to states that the template brings along, so they
        // have to match it.
        var animation = walker.GetComponent<SpriteRendererAnimation>()!;
        animation.SetAnimationState("pieces", true);
        _late.Add(() => animation.SetAnimationState("lights", true));
    }

    private void AddDyedSparks()
    {
        var place = Place("ParticleShaderBatchAdjustColor");
        // The holder carries only the batch component and is inactive until the renderers and the
        // material are set. The sparks are children of the place and not of the holder, so they
        // are active before it.
        var holder = new SceneObject("batch", active: false);
        holder.Transform.SetParent(place, keepWorldPlacement: false);
        var batch = holder.AddComponent<ParticleShaderBatchAdjustColor>();
        batch.renderers = [Sparks(place, -0.7f), Sparks(place, 0.7f)];
        batch.sharedMaterial = new Material("Engine/Particle");
        holder.SetActive(true);
        _late.Add(() => batch.color = UiKit.Cold);
    }

    private void AddDyedShields()
    {
        var place = Place("BatchRendererScriptableAdjustColor");
        var batch = place.AddComponent<BatchRendererScriptableAdjustColor>();
        var material = new Material("Engine/Particle");
        // Picture creates an object whenever the query is run. The collection expression runs it
        // once and stores the result, so the loop below meets the same two renderers and makes no
        // further shields.
        batch.renderers = [.. new[] { -0.7f, 0.7f }.Select(x => Picture(place, "art/pieces/shield", x, 0).GetComponent<SpriteRenderer>())];
        foreach (var renderer in batch.renderers) renderer!.SharedMaterial = material;
        _late.Add(() => batch.ChangeColor(new Color(1, 0.5f, 0.4f)));
    }

    private void AddShadows()
    {
        var place = Place("SpriteShadowFadeIn, SpriteShadowWithScale");
        // The global settings are completed and activated before the two shadows are made, so that
        // the profile is there when their components start.
        var global = new SceneObject("GlobalShadow", active: false).AddComponent<GlobalShadow>();
        global.m_match3ShadowProfile = new()
        {
            s_SpriteShadowColor = new Color(0, 0, 0, 0.6f),
            s_SpriteShadowFadeInSpeed = 1,
            s_SpriteShadowOffset = new Vector2(0.1f, -0.1f)
        };
        global.SceneObject.SetActive(true);

        // Sparks returns an active object. The material is therefore replaced before
        // SpriteShadowFadeIn is added, as a component on an active object may start at once.
        var sparks = Sparks(place, -0.7f);
        sparks.SharedMaterial = new Material("Sprites/Shadow");
        sparks.AddComponent<SpriteShadowFadeIn>();

        var riser = Picture(place, "art/pieces/moth", 0.7f, 0, active: false);
        var shadow = riser.AddComponent<SpriteShadowWithScale>();
        (shadow.mat, shadow.trans, shadow.shadowOffsetSpeed) = (new Material("Sprites/Shadow"), new SceneObject("height").Transform, 1);
        // The component and the sprite renderer get the same material object, so an offset that is
        // set through shadow.mat also applies to the sprite.
        shadow.mat.SetVector("_ShadowMatch3CurrentOffset", new Vector4(0.1f, -0.1f, 0, 0));
        riser.GetComponent<SpriteRenderer>()!.SharedMaterial = shadow.mat;
        riser.SetActive(true);
        // The object "height" has no picture. Its scale, which grows from 1 to 1.5, only serves as
        // input for the shadow, while the moth keeps its size.
        _late.Add(() => shadow.trans.LocalScale = new Vector3(1.5f));
    }

    /// <summary>Adds two squares whose mesh and material are stored once. They get them back when the scene begins.</summary>
    private void AddCollectedMeshes()
    {
        var place = Place("MeshRendererResourceCollector");
        var material = new Material("Engine/Sprite") { Color = UiKit.Glow };
        var mesh = CommonUtil.CreateXYPlaneMesh(0.4f, 0.4f);
        foreach (float x in new[] { -0.6f, 0.6f }) Square(place, x, mesh, material);
        // The collector stores what it finds at this moment, so it has to be called after both
        // squares are in the place with their mesh and material.
        place.AddComponent<MeshRendererResourceCollector>().CollectResource();
    }

    /// <summary>Adds two meshes, one of them for bones. They get a plainer material when they are far from the camera.</summary>
    private void AddFarMeshes()
    {
        var place = Place("MaterialLOD, MaterialLODSkinned");
        var mesh = CommonUtil.CreateXYPlaneMesh(0.5f, 0.5f);
        // One distance separates two levels, so there is one material more than there are
        // distances: the flame for up to 15 units and the plain color beyond.
        float[] distances = [15];
        Material[] materials = [new("Engine/Sprite") { MainTexture = Piece("flame").Texture }, new("Engine/Sprite") { Color = UiKit.Glow }];

        // The square gets no material of its own, because MaterialLOD is to pick one from its
        // list.
        var square = Square(place, -0.6f, mesh, null);
        var levels = square.AddComponent<MaterialLOD>();
        (levels.meshRenderer, levels.lodDistances, levels.lodMaterials) = (square, distances, materials);

        var skin = new SceneObject("skin").AddComponent<SkinnedMeshRenderer>();
        skin.Transform.SetParent(place, keepWorldPlacement: false);
        skin.Transform.LocalPosition = new Vector3(0.6f, 0, 0);
        skin.SharedMesh = mesh;
        var skinned = skin.AddComponent<MaterialLODSkinned>();
        (skinned.meshRenderer, skinned.lodDistances, skinned.lodMaterials) = (skin, distances, materials);
        // The shift is larger than the limit of 15, so both meshes pass it together, however near
        // to the camera they began.
        _late.Add(() => place.Position += new Vector3(0, 0, 20));
    }

    private void AddOrder()
    {
        var place = Place("TransparentRendererOrderAdjustor");
        // The pictures are only 0.4 apart and overlap. The shield is created first but has the
        // higher order, which puts it in front of the flame and shows that the order decides.
        Picture(place, "art/pieces/shield", -0.2f, 0).AddComponent<TransparentRendererOrderAdjustor>().sortingOrder = 2;
        Picture(place, "art/pieces/flame", 0.2f, 0).AddComponent<TransparentRendererOrderAdjustor>().sortingOrder = 1;
    }

    private void AddGuests()
    {
        var place = Place("RuntimeObjectCreator, DelayShowTargetSceneObject");
        // The leaf is only a pattern for the creator and is left inactive, so that a leaf in this
        // place must be one that was created from it.
        place.AddComponent<RuntimeObjectCreator>().template = Picture(place, "art/pieces/leaf", -0.7f, 0, active: false);
        var late = new SceneObject("late", active: false);
        late.Transform.SetParent(place, keepWorldPlacement: false);
        // The delay has an object of its own, because a component on the moth would stop together
        // with it while the moth is hidden.
        var delay = late.AddComponent<DelayShowTargetSceneObject>();
        (delay.go, delay.delayTime) = (Picture(place, "art/pieces/moth", 0.7f, 0), 0.8f);
        late.SetActive(true);
    }

    /// <summary>Adds a second camera that follows a coin. Its picture is in the lower right corner.</summary>
    private void AddFollower()
    {
        var coin = Picture(Place("CustomSmoothFollow"), "art/ui/icon-coin", -0.8f, 0).Transform;
        // The viewport is given in shares of the screen. It ends at 0.74 + 0.25 = 0.99 and begins
        // at 0.01 from below, which leaves the same margin on both sides.
        var eye = new SceneObject("eye").AddComponent<Camera>();
        (eye.Depth, eye.ViewportRect, eye.BackgroundColor, eye.FieldOfView) = (1, new Rect(0.74f, 0.01f, 0.25f, 0.14f), UiKit.Deep, 40);
        var follow = eye.AddComponent<CustomSmoothFollow>();
        (follow.target, follow.distance, follow.height) = (coin, 4, 1);
        // The coin jumps by 1.6 units at once, so any smooth movement in the small picture comes
        // from the camera that follows.
        _late.Add(() => coin.LocalPosition = new Vector3(0.8f, 0, 0));
    }

    /// <summary>
    /// Adds a sprite that stands for a whole template, and is found by the template's path. It lands with sparks and music.
    /// </summary>
    private void AddPack()
    {
        var place = Place("AdvancedEngineSpritePack, TeleportEffectController, AudioSourcePlayerScript");
        var pack = place.AddComponent<AdvancedEngineSpritePack>();
        // "Tower" is only a key here, and no template is loaded for it. The material belongs to
        // the group, while the sprite and its mirroring belong to the entry, and GetSprite returns
        // them together.
        pack.groups = [new() { mat = new Material("Engine/Sprite"), sprites = [new() { path = "Tower", sprite = Piece("bell"), flipX = true }] }];
        var found = pack.GetSprite("Tower")!;
        // The shield is a placeholder that the next line replaces. All three values have to be
        // copied, or the sprite would lose its material or its mirroring.
        var tower = Picture(place, "art/pieces/shield", 0, 0).GetComponent<SpriteRenderer>()!;
        (tower.Sprite, tower.SharedMaterial, tower.FlipX) = (found.sprite, found.mat, found.flipX);

        var landing = place.AddComponent<TeleportEffectController>();
        // These sparks must not play at once, since the landing in the second step is meant to
        // start them.
        landing.root = Sparks(place, 0, playsAtOnce: false);
        _late.Add(landing.PlayMoveDownEffect);
        var player = place.AddComponent<AudioSourcePlayerScript>();
        player.musicPlayer = place.AddComponent<AudioSource>();
        // The music is loaded while the scene is built, so the later action only has to play it.
        // An object of another type would leave the variable null.
        var music = ResourceFacade.instance.LoadObject("Audios/music_title", ResourceType.Other, "", false) as AudioClip;
        _late.Add(() => player.PlayMusic(music, 0.5f));
    }

    /// <summary>
    /// The curve is 0 at both ends and reaches its peak after 0.25 seconds, so the loop has no
    /// jump. Each call makes a new clip, which lets AddAnnouncer change the one it gets without
    /// touching others.
    /// </summary>
    private static AnimationClip Swing(string member, float to) => new()
    {
        Length = 0.5f,
        Wrap = ClipWrap.Loop,
        Curves = [new() { Member = member, Values = new AnimationCurve(new() { Time = 0 }, new() { Time = 0.25f, Value = to }, new() { Time = 0.5f }) }],
    };

    /// <summary>
    /// Everything is set before the object is activated, above all PlayAutomatically, which would
    /// come too late afterwards. Callers receive a system that is already active, and one made with
    /// playsAtOnce set to false waits for them to start it.
    /// </summary>
    private static ParticleSystem Sparks(Transform parent, float x, bool playsAtOnce = true)
    {
        var sparks = new SceneObject("sparks", active: false).AddComponent<ParticleSystem>();
        sparks.Transform.SetParent(parent, keepWorldPlacement: false);
        sparks.Transform.LocalPosition = new Vector3(x, 0, 0);
        sparks.PlayAutomatically = playsAtOnce;
        (sparks.Loop, sparks.Rate, sparks.Lifetime, sparks.Speed, sparks.Size) = (true, 20, 1, 0.6f, 0.3f);
        sparks.Sprites = [BuiltInAssets.Load<Sprite>("art/effects/ember")];
        sparks.SceneObject.SetActive(true);
        return sparks;
    }

    /// <summary>
    /// The material may be null if another component supplies it, as in AddFarMeshes.
    /// </summary>
    private static MeshRenderer Square(Transform parent, float x, Mesh mesh, Material? material)
    {
        var square = new SceneObject("square").AddComponent<MeshRenderer>();
        square.Transform.SetParent(parent, keepWorldPlacement: false);
        square.Transform.LocalPosition = new Vector3(x, 0, 0);
        square.AddComponent<MeshFilter>().SharedMesh = mesh;
        square.SharedMaterial = material;
        return square;
    }

    /// <summary>Shows in which state the animator of its object is.</summary>
    private sealed class StateColor : Component, IAnimationStateChangeTarget
    {
        /// <summary>
        /// The text comes from the dispatcher of the state that was entered. "hop" restores white,
        /// and every other text gives the cold color.
        /// </summary>
        public void OnAnimationEnter(int animationHash, float normalizedTime, string param) =>
            GetComponent<SpriteRenderer>()!.Color = param == "hop" ? Color.White : UiKit.Cold;

        /// <summary>
        /// Nothing has to be undone here, because entering the next state sets the color again.
        /// </summary>
        public void OnAnimationExit(int animationHash, string param)
        {
        }
    }
}
