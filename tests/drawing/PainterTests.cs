/*
 * Tests what the painter sends to the graphics device, using a recording device in place of the
 * real one. Sprites lie at a known x, so a list of x positions tells both which of them were drawn
 * and in which order, and the recorded calls tell how they were batched. The later tests cover
 * cameras, command buffers, messages to components, text and meshes. The device is a static
 * property, so each test sets it in the constructor and puts the old one back in Dispose.
 */
using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Drawing;

public sealed class PainterTests : IDisposable
{
    private readonly World _world = new();
    private readonly RecordingGraphics _device = new() { IsRecording = true };
    /// <summary>
    /// Field initializers run before the constructor body, so this still gets the device that was
    /// set before the test.
    /// </summary>
    private readonly IGraphics _deviceBefore = Graphics.Device;
    private readonly Camera _camera = new SceneObject("camera").AddComponent<Camera>();
    /// <summary>
    /// The sprite covers the left half of its texture, so its u runs from 0 to 0.5. With pivot zero
    /// and one pixel per unit, its lower left corner lies at the renderer's position.
    /// </summary>
    private readonly Sprite _sprite = new(new Texture2D(8, 4) { Name = "atlas" }, new Rect(0, 0, 4, 4), Vector2.Zero, 1);

    public PainterTests()
    {
        Graphics.Device = _device;
        (_camera.Orthographic, _camera.OrthographicSize) = (true, 100);
        // The sprites lie at z 0, in front of the camera; a larger z is farther from it.
        _camera.Transform.Position = new Vector3(0, 0, -10);
    }

    public void Dispose()
    {
        Graphics.Device = _deviceBefore;
        _world.Dispose();
    }

    private SpriteRenderer Add(float x, int order = 0)
    {
        var renderer = new SceneObject($"at {x}").AddComponent<SpriteRenderer>();
        renderer.Transform.Position = new Vector3(x, 0, 0);
        (renderer.Sprite, renderer.SortingOrder) = (_sprite, order);
        return renderer;
    }

    /// <summary>Returns the lower left corners of all quads in drawing order.</summary>
    private float[] Drawn()
    {
        // Without this, calls from earlier steps would be counted again.
        _device.Forget();
        _world.Step();
        // A quad has four vertices in the recording, and the first is the lower left corner, so
        // quad 2 starts at index 8.
        return _device.Calls.SelectMany(call => Enumerable.Range(call.FirstQuad, call.QuadCount)).Select(quad => _device.Quads[quad * 4].Position.X).ToArray();
    }

    [Fact]
    public void Sprites_of_one_atlas_are_one_call_in_their_order()
    {
        Add(1, order: 3);
        Add(2, order: -1);
        Add(3).Transform.Position += new Vector3(0, 0, 5); // farther away
        Add(4);
        Add(5).SortingLayerName = "UI";
        // The sorting layer decides first, then the order, then the distance, with the farthest
        // drawn first: 2 has order -1, 3 is behind 4, 1 has order 3, and 5 is in a later layer
        // despite its order 0.
        Assert.Equal([2, 3, 4, 1, 5], Drawn());
        Assert.Single(_device.Calls);
    }

    [Fact]
    public void A_sprite_that_looks_otherwise_splits_the_call()
    {
        var (first, middle, last) = (Add(1), Add(2), Add(3));
        // A material of its own breaks the batch even though it is a plain copy of the default
        // one.
        middle.Material = new Material(DefaultMaterials.Sprite);
        Assert.Equal([1, 2, 3], Drawn());
        Assert.Equal([1, 1, 1], _device.Calls.Select(call => call.QuadCount));
        // Without a material the sprite uses the default again and joins its neighbour, so only
        // the mask on the last one splits the call.
        middle.SharedMaterial = null;
        last.MaskInteraction = MaskInteraction.VisibleInside;
        Assert.Equal([1, 2, 3], Drawn());
        Assert.Equal([2, 1], _device.Calls.Select(call => call.QuadCount));
        first.Enabled = false;
        Assert.Equal([2, 3], Drawn());
    }

    [Fact]
    public void The_clock_of_the_shaders_moves_evenly_after_days()
    {
        // Thirty steps of 0.02 seconds, a million times as fast, make 600000 seconds, about a
        // week. Neighbouring floats there are 0.0625 apart, so a clock kept as one float could not
        // advance by 0.02.
        Time.Scale = 1e6f;
        _world.Step(30);
        Time.Scale = 1;
        float Seconds() => Shader.Globals.GetVector("_Time").Y;
        for (int i = 0; i < 10; i++)
        {
            float before = Seconds();
            _world.Step();
            Assert.Equal(0.02f, Seconds() - before, 0.002f);
        }
    }

    [Fact]
    public void What_changes_on_a_sprite_is_in_the_next_picture()
    {
        var renderer = Add(1);
        // Drawing between the changes lets the painter store what it keeps for a sprite, so each
        // change has to get past that.
        Drawn();
        var parent = new SceneObject("parent").Transform;
        renderer.Transform.SetParent(parent);
        Drawn();
        parent.Position = new Vector3(10, 0, 0);
        // Only the parent moved; the child keeps its local x of 1 and lands at 10 + 1.
        Assert.Equal([11], Drawn());
        renderer.Color = new Color(1, 0, 0);
        renderer.FlipX = true;
        Drawn();
        var corner = _device.Quads[0];
        // Flipping swaps the u of left and right, so the left corner now shows 4 / 8 = 0.5.
        Assert.Equal((new Vector2(0.5f, 0), (Color32)new Color(1, 0, 0)), (corner.Uv, corner.Color));
        renderer.SceneObject.Layer = 5;
        Camera.Main!.CullingMask = ~(1 << 5);
        Assert.Empty(Drawn());
    }

    [Fact]
    public void Renderers_that_come_and_go_leave_the_others_as_they_were()
    {
        var kept = Enumerable.Range(0, 30).Select(i => Add(i)).ToArray();
        // ToArray makes all 40 exist together before the first is destroyed. Without it each would
        // be gone before the next came, and the renderers would hardly mix.
        for (int round = 0; round < 10; round++)
            foreach (var passing in Enumerable.Range(0, 40).Select(i => Add(-i)).ToArray()) passing.SceneObject.DestroyNow();
        // Moving one survivor shows that its entry still belongs to it after the others were
        // removed.
        kept[3].Transform.Position = new Vector3(3.5f, 0, 0);
        Assert.Equal([0, 1, 2, 3.5f, .. Enumerable.Range(4, 26).Select(i => (float)i)], Drawn());
    }

    /// <summary>
    /// Passes the engine's messages on to the tests. Nothing here calls the private methods; the
    /// engine finds them by name, so renaming one would silence it.
    /// </summary>
    private sealed class Watcher : Component, IImageFilter
    {
        public Action? Before, After, Filter;
        public string Told = "";

        public void OnImageDrawn(RenderTexture source, RenderTexture? destination) => Filter?.Invoke();
        private void OnBeforeDraw() => Before?.Invoke();
        private void OnAfterDraw() => After?.Invoke();
        private void OnSeen() => Told += "seen ";
        private void OnUnseen() => Told += "unseen ";
    }

    private static Mesh Triangle() => new() { Vertices = [new(0, 0, 0), new(0, 1, 0), new(1, 0, 0)], Triangles = [0, 1, 2] };

    [Theory]
    [InlineData("filter", 1)]
    [InlineData("spheres", 1)]
    [InlineData("buffer", 1)]
    [InlineData("switches itself off", 0)]
    public void What_happens_to_one_camera_leaves_the_picture_whole(string mishap, int errors)
    {
        var second = new SceneObject("second").AddComponent<Camera>();
        // The second camera sees the same as the first, so a whole picture holds the sprite twice.
        second.CopyFrom(_camera);
        Add(1);
        using var buffer = new CommandBuffer();
        using var spheres = new CullingSpheres { Camera = _camera, Spheres = [new(0, 0, 0, 1)], Count = 1 };
        _camera.AddCommandBuffer(CameraEvent.BeforeOpaque, buffer);
        switch (mishap)
        {
            case "filter": _camera.AddComponent<Watcher>().Filter = () => throw new InvalidOperationException(); break;
            case "spheres": spheres.Changed = (_, _) => throw new InvalidOperationException(); break;
            case "buffer": buffer.Call(_ => throw new InvalidOperationException(), 0); break;
            // Here the camera disables itself while it is drawing. That is allowed, so no error is
            // expected, and both pictures must still be complete.
            default: _camera.AddComponent<Watcher>().After = () => _camera.Enabled = false; break;
        }
        Assert.Equal([1, 1], Drawn());
        Assert.Equal(errors, _world.Errors.Count);
    }

    [Fact]
    public void The_main_camera_stays_that_while_it_rests()
    {
        var other = new SceneObject("interface").AddComponent<Camera>();
        _camera.IsMain = true;
        _camera.Enabled = false;
        Assert.Same(_camera, Camera.Main);
        // Once the camera marked as main is destroyed, the remaining one takes its place.
        _camera.SceneObject.DestroyNow();
        Assert.Same(other, Camera.Main);
    }

    [Theory]
    [InlineData(CameraEvent.BeforeOpaque)]
    [InlineData(CameraEvent.AfterOpaque)]
    public void A_buffer_draws_a_sprite_where_it_is_now(CameraEvent when)
    {
        var sprite = Add(1);
        float drawnAt = 0;
        using var buffer = new CommandBuffer();
        buffer.DrawRenderer(sprite, DefaultMaterials.Sprite);
        // The position is noted inside the buffer, directly after its own draw, so that the
        // camera's normal drawing cannot answer for it.
        buffer.Call(_ => drawnAt = _device.Quads[0].Position.X, 0);
        _camera.AddCommandBuffer(when, buffer);
        // These steps run with the old position first; the new one must then count in the very
        // next step, also for a buffer that runs before the opaque objects.
        _world.Step(2);
        sprite.Transform.Position = new Vector3(30, 0, 0);
        _world.Step();
        Assert.Equal(30, drawnAt);
    }

    [Fact]
    public void What_is_changed_just_before_drawing_is_in_that_picture()
    {
        // With an orthographic size of 100, the sprite at 5000 is outside the view. Its callback
        // would throw, so the empty error list proves that it is not called.
        var (raised, hidden, far) = (Add(1), Add(2), Add(5000));
        Add(3);
        raised.AddComponent<Watcher>().Before = () => raised.SortingOrder = 9;
        hidden.AddComponent<Watcher>().Before = () => hidden.Enabled = false;
        far.AddComponent<Watcher>().Before = () => throw new InvalidOperationException("no camera sees it");
        // The raised sprite now comes after 3, and the hidden one is already missing from this
        // picture.
        Assert.Equal([3, 1], Drawn());
        Assert.Empty(_world.Errors);
    }

    [Fact]
    public void What_is_switched_off_is_seen_no_more()
    {
        var watcher = Add(1).AddComponent<Watcher>();
        foreach (bool active in (bool[])[true, false, true])
        {
            watcher.SceneObject.SetActive(active);
            _world.Step(2);
        }
        // The sprite is active from the start, so the first round only tells that it is seen. Two
        // steps per round show that a message comes once per change and not with each picture.
        Assert.Equal("seen unseen seen ", watcher.Told);
    }

    [Fact]
    public void A_destroyed_sprite_is_not_drawn()
    {
        Add(1);
        Drawn();
        // The sprite itself is destroyed here, while the renderer that refers to it lives on and
        // must cope.
        _sprite.DestroyNow();
        Assert.Empty(Drawn());
    }

    [Fact]
    public void A_text_keeps_its_glyphs_in_the_picture_in_which_their_texture_grows()
    {
        var font = Font.FromMachine("none such");
        var first = new SceneObject("first").AddComponent<TextRenderer>();
        first.Font = font;
        first.Text = "A";
        first.Size = 5;
        _world.Step(2);
        // This is the third corner of the first quad, which belongs to the A.
        var before = _device.Quads[2].Uv;
        var later = new SceneObject("later").AddComponent<TextRenderer>();
        later.Font = font;
        // Two hundred different characters at a large size need more room than the font texture
        // has, so it grows and the A gets other coordinates.
        later.Text = string.Concat(Enumerable.Range(0x4E00, 200).Select(i => (char)i));
        later.Size = 30;
        // The higher order keeps the A first in the recording, so index 2 still means its corner.
        later.SortingOrder = 1;
        _world.Step();
        var during = _device.Quads[2].Uv;
        _world.Step();
        Assert.NotEqual(before, during);
        // Had the A been drawn with outdated coordinates in the picture of the growth, they would
        // change once more in the next one.
        Assert.Equal(_device.Quads[2].Uv, during);
    }

    [Fact]
    public void A_part_of_a_mesh_that_is_built_anew_never_passes_for_unchanged()
    {
        var mesh = Triangle();
        mesh.SetTriangles([0, 1, 2], 1);
        int sent = mesh.TriangleStream(1).Version;
        mesh.Clear();
        mesh.SetTriangles([2, 1, 0], 1);
        // The version tells whether a part must be sent again. If Clear let the count start over,
        // the new triangles could get the number already sent and the old ones would stay.
        Assert.NotEqual(sent, mesh.TriangleStream(1).Version);
    }

    [Fact]
    public void A_mesh_on_bones_is_seen_where_it_is_and_as_it_is_now()
    {
        // The view now reaches only from -2 to 2. The hip lifts the mesh by 5 and the bind pose
        // lowers it by 5, so it lies inside only if both are taken into account when deciding what
        // is visible.
        _camera.OrthographicSize = 2;
        var hip = new SceneObject("hip").Transform;
        hip.Position = new Vector3(0, 5, 0);
        var mesh = Triangle();
        (mesh.BoneWeights, mesh.BindPoses) = ([new(0, 1), new(0, 1), new(0, 1)], [Matrix4x4.CreateTranslation(0, -5, 0)]);
        var renderer = new SceneObject("figure").AddComponent<SkinnedMeshRenderer>();
        renderer.SharedMesh = mesh;
        renderer.Bones = [hip];
        renderer.RootBone = hip;
        Drawn();
        // Colours are added after the first picture, so a copy of the skinned mesh made then must
        // be brought up to date.
        mesh.Colors = [Color32.White, Color32.White, Color32.White];
        Drawn();
        Assert.Equal(3, Assert.Single(_device.Calls).Mesh!.Colors.Length);
    }
}
