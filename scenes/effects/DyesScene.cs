/*
 * Lays out small samples of components that recolor, move or replace what a renderer shows, most
 * of them on flat meshes and the rest on sprites. Build creates them from top to bottom with the
 * helpers Sprite and Mesh, and stores only what the steps change: the balloons, the icon, the
 * color adjustor and the holder of the shadows. The steps build on each other: the first gives the
 * balloons the hues from which the second starts its tweens, and the third switches on the shadows
 * that Build left inactive.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>
/// Shows components that change the look of sprites and meshes: colors, moving textures, sprites on meshes and shadows.
/// </summary>
public sealed class DyesScene : VisualScene
{
    /// <summary>
    /// Holds the colors for the numbers 1 to 4, so index 0 is color number 1. The steps pair these
    /// with the four balloons by index.
    /// </summary>
    private static readonly Color[] _colors = [.. Enumerable.Range(1, 4).Select(ZEraseBalloonBoxElement.GetBallColor)];

    private readonly List<SpriteColorTween> _balloons = [];
    private UIAtlasWithMeshRenderer _icon = null!;
    private NormalRendererColorAdjustor _adjustor = null!;
    private SceneObject _shadows = null!;

    public override string About => "dyed sprites, a moving texture, sprites of an atlas on meshes, shadows";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("as they begin", () =>
        {
            for (int i = 0; i < _balloons.Count; i++) _balloons[i].ToHue(_colors[i]);
        }, 0.3f),
        new("half way to the next color", () =>
        {
            // The remainder leads the last balloon, at index 3, back to color 0. The tweens last
            // 0.6, twice the 0.3 of this step, so they are seen half way.
            for (int i = 0; i < _balloons.Count; i++) _balloons[i].TweenHue(_colors[i], _colors[(i + 1) % 4], 0.6f);
            _adjustor.DOColor(new Color(1, 0.5f, 0.4f), 0.6f);
        }, 0.3f),
        new("another icon, and shadows", () =>
        {
            _icon.spName = "balloon-white";
            _shadows.SetActive(true);
        }, 0.6f),
    ];

    public override void Build()
    {
        GameAssets.Use();
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);
        camera.Orthographic = true;
        camera.OrthographicSize = 4;
        camera.BackgroundColor = UiKit.Night;

        var marks = BuiltInAssets.Load<SpriteAtlas>("Match3/SpriteAtlas/Marks")!;
        for (int i = 0; i < 4; i++)
            _balloons.Add(Sprite(marks.GetSprite("balloon-white"), -1.5f + i, 2.5f, "Match3/Materials/Balloon").AddComponent<SpriteColorTween>());

        // The texels are colors 0, 1, 1, 0. Since both ends are equal, the repeated texture joins
        // without a seam into even bands of two texels each.
        var stripes = new Texture2D(4, 1) { Wrap = TextureWrap.Repeat };
        stripes.SetPixels([_colors[0], _colors[1], _colors[1], _colors[0]]);
        var moving = Mesh(-1, 1, new Material("Engine/Sprite") { MainTexture = stripes }, 0.6f).AddComponent<UVAnimation>();
        (moving.x1speed, moving.tilingX) = (0.5f, 2);

        var holder = new SceneObject("atlas").AddComponent<WidgetAtlas>();
        // The sprites are assigned before the material below reads the texture from the holder.
        holder.sprites = marks;
        var face = new Material("Engine/Sprite") { MainTexture = holder.texture };
        // This mesh starts without a material; the component receives the renderer, material and
        // atlas before a sprite is chosen by name.
        _icon = Mesh(1, 1, null, 0.6f).AddComponent<UIAtlasWithMeshRenderer>();
        _icon.meshRenderer = _icon.GetComponent<MeshRenderer>();
        _icon.material = face;
        _icon.atlas = holder;
        // Begins with the last sprite of the atlas, which must therefore not be empty. The third
        // step then changes the name.
        _icon.spName = holder.AllSprites[^1].name;

        // The mesh has a material of its own, since the component would change the color of all objects with the same material.
        _adjustor = Mesh(-1, -0.6f, new Material("Engine/Sprite"), 0.5f).AddComponent<NormalRendererColorAdjustor>();

        AddTwoPartPicture(0.4f, stripes);
        AddLoadedMesh(1.5f);

        // The object is inactive until it has its profile, so the component is not activated
        // without one.
        var global = new SceneObject("GlobalShadow", active: false).AddComponent<GlobalShadow>();
        global.m_match3ShadowProfile = new() { s_SpriteShadowColor = new Color(0, 0, 0, 0.6f), s_SpriteShadowFadeInSpeed = 1 };
        global.SceneObject.SetActive(true);
        _shadows = new SceneObject("shadows", active: false);
        var shadow = _shadows.AddComponent<SpriteShadow>();
        shadow.mat = new Material("Sprites/Shadow");
        (shadow.shadowMaxOffset, shadow.shadowMaxScale) = (new Vector3(0.15f, -0.2f, 0), Vector3.One);
        for (int i = 0; i < 3; i++)
        {
            var balloon = Sprite(marks.GetSprite("balloon-white"), -1 + i, -2.4f, null);
            // The balloons use the very material instance that the shadow component holds, not a
            // copy of it.
            balloon.SharedMaterial = shadow.mat;
            // Only the middle balloon twinkles.
            if (i == 1) balloon.AddComponent<SpriteTwinkleComponent>().render = balloon;
        }
    }

    /// <summary>A picture whose colors and alpha come from the two textures of one material.</summary>
    private static void AddTwoPartPicture(float x, Texture2D colors)
    {
        // The mesh begins with a blank material, while the colors sit in a second one that is
        // handed over through the info. The names below tell the setter which shader properties to
        // fill.
        var setter = Mesh(x, -0.6f, new Material("Engine/Sprite"), 0.4f).AddComponent<ETC1InfoSetter>();
        setter.etc = new ETC1TextureInfo { etcMat = new Material("Engine/Sprite") { MainTexture = colors } };
        setter.mainTexName = "_MainTex";
        setter.mainTexTilingOffsetName = "_MainTex_ST";
        setter.alphaTexName = "_AlphaTex";
    }

    /// <summary>A renderer that gets its mesh and its material from a pack.</summary>
    private static void AddLoadedMesh(float x)
    {
        // The helper Mesh is not used here, because the filter has to stay empty until the pack
        // brings the mesh.
        var empty = new SceneObject("mesh");
        empty.Transform.Position = new Vector3(x, -0.6f, 0);
        empty.AddComponent<MeshFilter>();
        var loader = empty.AddComponent<MeshResourcePackLoader>();
        loader.packGroups = [new() { renderers = [empty.AddComponent<MeshRenderer>()], resPackPath = "" }];
        // The pack is made on the spot and handed over directly, after the group has named the
        // renderer that it is meant for.
        loader.AddLoadedMeshResPack(new MeshResourcePack
        {
            mat = new Material("Engine/Sprite") { Color = UiKit.Glow },
            mesh = CommonUtil.CreateXYPlaneMesh(0.4f, 0.4f),
        });
    }

    /// <summary>
    /// Scales the sprite so that its longer side measures 0.9: one of 2 by 1.5 units gets a scale
    /// of 0.45. The sprite must not be null; without a material name the renderer keeps the
    /// material it has.
    /// </summary>
    private static SpriteRenderer Sprite(Sprite? sprite, float x, float y, string? material)
    {
        var renderer = new SceneObject("sprite").AddComponent<SpriteRenderer>();
        (renderer.Transform.Position, renderer.Transform.LocalScale) =
            (new Vector3(x, y, 0), new Vector3(0.9f / Math.Max(sprite!.LocalRect.Width, sprite.LocalRect.Height)));
        renderer.Sprite = sprite;
        if (material != null) renderer.SharedMaterial = BuiltInAssets.Load<Material>(material);
        return renderer;
    }

    /// <summary>
    /// Creates a flat mesh at the given place. The material may be null when a component supplies
    /// it later, as for the icon.
    /// </summary>
    private static SceneObject Mesh(float x, float y, Material? material, float half)
    {
        var holder = new SceneObject("mesh");
        holder.Transform.Position = new Vector3(x, y, 0);
        holder.AddComponent<MeshFilter>().SharedMesh = CommonUtil.CreateXYPlaneMesh(half, half);
        holder.AddComponent<MeshRenderer>().SharedMaterial = material;
        return holder;
    }
}
