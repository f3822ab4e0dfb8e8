/*
 * Builds one screen whose areas each exercise a different use of the renderer, under a caption.
 * Build loads the figure that several areas share and then calls one method for each area. Some of
 * them leave state in fields that is used after Build: the crowd is drawn again on each
 * GameLoop.Drawing, and the second step moves _seeker and turns _bones[1]. The seeker camera links
 * two areas, since it decides which lamps are lit and its destruction ends the drawing of the
 * crowd.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>
/// Shows features of the graphics card other than plain sprites: render textures, instancing, skinned meshes and masks.
/// </summary>
public sealed class CardScene : VisualScene
{
    /// <summary>
    /// The names _Phase and _Tint must match those that AddCrowd sets in the property block. The
    /// wave is added before the object's matrix applies, so with a scale of 0.09 its height of 0.4
    /// comes to 0.036 in the scene.
    /// </summary>
    private const string Waves = """
        #pragma shader Scenes/Waves
        #pragma property _Color 1 1 1 1
        varying vec4 color;
        #ifdef VERTEX
        perInstance(0) float _Phase;
        perInstance(1) vec4 _Tint;
        void main()
        {
            vec3 place = vertexPosition + vec3(0.0, 0.4 * sin(_Time.y * 4.0 + _Phase), 0.0);
            color = _Tint;
            gl_Position = _WorldToClip * (_ObjectToWorld * vec4(place, 1.0));
        }
        #endif
        #ifdef FRAGMENT
        uniform vec4 _Color;
        void main() { result = color * _Color; }
        #endif
        """;

    private const int Crowd = 900, Across = 45, Spheres = 9;
    private static readonly Color _fire = Color.FromHex(0xF26B2A), _cold = Color.FromHex(0x4FE0C8), _night = Color.FromHex(0x17343D);

    /// <summary>
    /// Filled once by AddCrowd and passed again to each draw, together with _crowd. Index i means
    /// the same square in the matrices, phases and tints.
    /// </summary>
    private readonly Matrix4x4[] _places = new Matrix4x4[Crowd];
    private readonly MaterialPropertyBlock _crowd = new();
    private readonly SpriteRenderer[] _lamps = new SpriteRenderer[Spheres];
    private readonly Transform[] _bones = new Transform[2];
    private CullingSpheres _spheres = null!;
    private Material _waves = null!;
    private Transform _seeker = null!;
    private Sprite _soldier = null!;

    public override string About => "render textures, command buffers, instances, culling spheres, bones, blocks and masks";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("stands", static () => { }),
        new("moves", () =>
        {
            // The seeker's view is 2 wide. It starts around x = -2.4, where it touches the lamps
            // at -3 and -2; moved to 0, it touches those at -1, 0 and 1.
            _seeker.Position += new Vector3(2.4f, 0, 0);
            _bones[1].LocalEulerAngles = new Vector3(0, 0, -60);
        }),
    ];

    public override void Build()
    {
        var camera = AddCamera("Camera", new Vector3(0, 0, -10), 9.6f);
        // TakePicture, DrawShadow and AddMask use this sprite, so it is loaded before they run.
        _soldier = new Sprite(BuiltInAssets.Load<Texture2D>("art/figures/soldier")!, 200);
        TakePicture();
        DrawShadow(camera);
        AddCrowd();
        AddSpheres();
        AddBend();
        AddBlocks();
        AddMask();

        // A second camera shows the whole scene again in a corner.
        var corner = AddCamera("corner", new Vector3(0, 0, -10), 9.6f);
        corner.Depth = 1;
        corner.ViewportRect = new Rect(0.85f, 0.01f, 0.14f, 0.14f);
        corner.BackgroundColor = Color.FromHex(0x0F2830);
    }

    /// <summary>
    /// The spheres are created in Build, which therefore has to run before this.
    /// </summary>
    public override void Close() => _spheres.Dispose();

    /// <summary>Renders a distant object with a second camera, and shows the result as a texture.</summary>
    private void TakePicture()
    {
        AddText("a camera's picture", -2.7f, 8.8f);
        // At x = 100 the figure lies far outside the view of the main camera, so it appears there
        // only by way of the texture.
        AddSprite(_soldier, new Vector3(100, 0, 0)).Transform.LocalScale = new Vector3(1.4f);
        var eye = AddCamera("eye", new Vector3(100, 0, -10), 1.4f);
        (eye.BackgroundColor, eye.Depth) = (Color.FromHex(0x4A2C4C), -1);
        eye.TargetTexture = new RenderTexture(512, 512);
        var screen = new SceneObject("screen").AddComponent<MeshRenderer>();
        screen.Transform.Position = new Vector3(-2.7f, 6.9f, 0);
        screen.Mesh = Square(1.45f);
        screen.Material = new Material("Engine/Sprite") { MainTexture = eye.TargetTexture };
    }

    /// <summary>
    /// Draws the outline of a figure with a command buffer, copies it to a smaller texture, and shows it behind the figure.
    /// </summary>
    private void DrawShadow(Camera camera)
    {
        AddText("drawn again, small", 2.7f, 8.8f);
        var figure = AddSprite(_soldier, new Vector3(2.7f, 7, 0), 2);
        // The small texture has a twentieth of the outline's width and height, so the outline
        // turns coarse when it is stretched over the large mesh below.
        RenderTexture outline = new(1080, 1920), small = new(54, 96);
        var buffer = new CommandBuffer { Name = "outline" };
        // The commands run in the order they are recorded: the target is cleared before the figure
        // is drawn, and the copy needs the finished drawing.
        buffer.SetTarget(outline);
        buffer.ClearTarget(true, true, Color.Clear);
        buffer.DrawRenderer(figure, new Material("Engine/Sprite") { MainTexture = _soldier.Texture, Color = new Color(4, 4, 0.6f) });
        buffer.Copy(outline, small);
        camera.AddCommandBuffer(CameraEvent.BeforeOpaque, buffer);
        // The mesh measures 10.8 by 19.2, the same proportions as the 1080 by 1920 target and the
        // area a camera of size 9.6 covers. That is what makes the copied outline line up with the
        // figure. Its order of 1 keeps it behind the figure, which has 2.
        var glow = new SceneObject("glow").AddComponent<MeshRenderer>();
        (glow.Mesh, glow.SortingOrder) = (new Mesh
        {
            Vertices = [new(-5.4f, -9.6f, 0), new(-5.4f, 9.6f, 0),
            new(5.4f, 9.6f, 0), new(5.4f, -9.6f, 0)],
            Uv = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Triangles = [0, 1, 2, 0, 2, 3]
        }, 1);
        glow.Material = new Material("Engine/Sprite") { MainTexture = small };
    }

    private void AddCrowd()
    {
        AddText("900 in one call", 0, 4.9f);
        _waves = new Material(Shader.Load(Waves, "waves"));
        var tints = new Vector4[Crowd];
        var phases = new float[Crowd];
        for (int i = 0; i < Crowd; i++)
        {
            // Scaling comes first in the product, so it doesn't shrink the offsets. Square 0 lies
            // at (-4.84, 4.3), square 44 ends the row at x = 4.84, and square 45 starts the next
            // row at y = 4.19. The 900 squares fill 20 rows.
            _places[i] = Matrix4x4.CreateScale(0.09f) * Matrix4x4.CreateTranslation((i % Across - Across / 2) * 0.22f, 4.3f - i / Across * 0.11f, 0);
            (phases[i], tints[i]) = (i % Across * 0.3f + i / Across, Color.Lerp(_fire, _cold, (float)i / Crowd));
        }
        _crowd.SetFloats("_Phase", phases);
        _crowd.SetVectors("_Tint", tints);
        var square = Square(1);
        // Draw reads _seeker, which AddSpheres sets later in Build, so no drawing may happen
        // between the two.
        GameLoop.Drawing += Draw;
        void Draw()
        {
            // The event belongs to GameLoop and outlives the scene's objects. The destroyed seeker
            // is the sign that the scene is gone, and the handler then removes itself.
            if (_seeker.IsDestroyed) GameLoop.Drawing -= Draw;
            else Graphics.DrawInstanced(square, 0, _waves, _places, Crowd, _crowd);
        }
    }

    /// <summary>Adds lamps that are lit while another camera sees them.</summary>
    private void AddSpheres()
    {
        AddText("seen by another camera", 0, 1.5f);
        var eye = AddCamera("seeker", new Vector3(-2.4f, 0.6f, -10), 1);
        // The camera only serves as the viewpoint for the culling spheres, and draws no picture of
        // its own.
        eye.Enabled = false;
        eye.Aspect = 1;
        _seeker = eye.Transform;
        // Dividing the width by 0.7 gives the pixels per unit that make the lamp 0.7 wide, twice
        // the sphere radius of 0.35 used below.
        var lamp = new Sprite(Texture2D.White, Texture2D.White.Width / 0.7f);
        var spheres = new Vector4[Spheres];
        for (int i = 0; i < Spheres; i++)
        {
            _lamps[i] = AddSprite(lamp, new Vector3(i - Spheres / 2, 0.6f, 0));
            _lamps[i].Color = Color.FromHex(0x2E6B70);
            spheres[i] = new Vector4(_lamps[i].Transform.Position, 0.35f);
        }
        // Changed receives the index of a sphere, which is also the index of its lamp because the
        // loop fills both arrays together.
        _spheres = new CullingSpheres
        {
            Spheres = spheres,
            Count = Spheres,
            Camera = eye,
            Changed = (i, seen) => _lamps[i].Color = seen
            ? Color.FromHex(0xFFC65A) : Color.FromHex(0x2E6B70)
        };
    }

    private void AddBend()
    {
        AddText("a mesh on two bones", -2.7f, -1);
        var strip = new SceneObject("strip").AddComponent<SkinnedMeshRenderer>();
        strip.Transform.Position = new Vector3(-2.7f, -4.4f, 0);
        for (int i = 0; i < 2; i++)
        {
            // The second bone hangs on the first, 1.5 above it, so turning it bends only the upper
            // part of the strip.
            _bones[i] = new SceneObject("bone").Transform;
            _bones[i].SetParent(i == 0 ? strip.Transform : _bones[0], false);
            _bones[i].LocalPosition = new Vector3(0, i * 1.5f, 0);
        }
        _bones[1].LocalEulerAngles = new Vector3(0, 0, 40);
        const int rows = 13;
        // Thirteen rows of two vertices, 0.25 apart, make a strip 3 high. The weight of the upper
        // bone rises around the joint at 1.5: it is 0 up to row 4, 0.5 at row 6 and 1 from row 8.
        // The second bind pose undoes the bone's height of 1.5, so the strip would be straight if
        // the bone weren't turned.
        strip.SharedMesh = new Mesh
        {
            Vertices = Enumerable.Range(0, rows * 2).Select(i => new Vector3(i % 2 - 0.5f, i / 2 * 0.25f, 0)).ToArray(),
            Colors = Enumerable.Range(0, rows * 2).Select(i => (Color32)Color.Lerp(_fire, _cold, i / 2f / rows)).ToArray(),
            Triangles = Enumerable.Range(0, rows - 1).SelectMany(i => new[] { i * 2, i * 2 + 2, i * 2 + 3, i * 2, i * 2 + 3, i * 2 + 1 }).ToArray(),
            BindPoses = [Matrix4x4.Identity, Matrix4x4.CreateTranslation(0, -1.5f, 0)],
            BoneWeights = Enumerable.Range(0, rows * 2).Select(i => Math.Clamp(i / 2 * 0.25f - 1, 0, 1))
                .Select(part => new BoneWeight { Bone1 = 1, Weight0 = 1 - part, Weight1 = part }).ToArray(),
        };
        strip.Bones = _bones;
    }

    private void AddBlocks()
    {
        AddText("one material, three blocks", 2.7f, -1);
        var material = new Material("Engine/Sprite");
        foreach (var (x, color) in new[] { (1.5f, _fire), (2.7f, Color.FromHex(0xFFC65A)), (3.9f, _cold) })
        {
            var square = new SceneObject("square").AddComponent<MeshRenderer>();
            square.Transform.Position = new Vector3(x, -2.8f, 0);
            square.Mesh = Square(0.5f);
            // The material is shared and stays unchanged; each square takes its color from its own
            // property block.
            square.SharedMaterial = material;
            var block = new MaterialPropertyBlock();
            block.SetColor("_Color", color);
            square.SetPropertyBlock(block);
        }
    }

    /// <summary>Adds two colored squares: one is visible only inside a figure, the other only outside.</summary>
    private void AddMask()
    {
        AddText("inside and outside of a mask", 0, -5.2f);
        foreach (var (x, interaction) in new[] { (-2.2f, MaskInteraction.VisibleInside), (2.2f, MaskInteraction.VisibleOutside) })
        {
            // The figure has order 3 and the colored square 4, so the mask is drawn before the
            // square that depends on it. Both are at the same place.
            var mask = AddSprite(_soldier, new Vector3(x, -7.2f, 0), 3);
            mask.Material = new Material("Unlit/Transparent Colored_Etc2 Mask");
            var color = AddSprite(new Sprite(Texture2D.White, Texture2D.White.Width / 2.6f), new Vector3(x, -7.2f, 0), 4);
            (color.Color, color.MaskInteraction) = (_fire, interaction);
        }
    }

    private static Camera AddCamera(string name, Vector3 place, float size)
    {
        var camera = new SceneObject(name).AddComponent<Camera>();
        camera.Transform.Position = place;
        camera.Orthographic = true;
        camera.OrthographicSize = size;
        camera.BackgroundColor = _night;
        return camera;
    }

    /// <summary>
    /// Takes half the length of a side, so Square(0.5f) is 1 wide. The corners run from the lower
    /// left by way of the upper left, and Uv follows the same order.
    /// </summary>
    private static Mesh Square(float half) => new()
    {
        Vertices = [new(-half, -half, 0), new(-half, half, 0), new(half, half, 0), new(half, -half, 0)],
        Uv = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
        Triangles = [0, 1, 2, 0, 2, 3],
    };

    private static SpriteRenderer AddSprite(Sprite sprite, Vector3 place, int order = 0)
    {
        var renderer = new SceneObject("sprite").AddComponent<SpriteRenderer>();
        renderer.Transform.Position = place;
        (renderer.Sprite, renderer.SortingOrder) = (sprite, order);
        return renderer;
    }

    private static void AddText(string text, float x, float y)
    {
        var renderer = new SceneObject("text").AddComponent<TextRenderer>();
        renderer.Transform.Position = new Vector3(x, y, 0);
        renderer.Text = text;
        renderer.Size = 0.34f;
        renderer.Color = Color.FromHex(0xFFF1CF);
        renderer.SortingOrder = 10;
    }
}
