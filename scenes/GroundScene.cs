/*
 * Puts a copy of a packed template, a hand-made pool and two texts into one world and looks at
 * them through an orthographic camera. Build keeps the camera and the copied hamlet, because the
 * steps work on these two. The camera steps zoom in, shift the view and return to the starting
 * values, and the last step adds a second hamlet.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>
/// Shows basic features of the engine: a template from a bundle, a mesh and texts between sprites, and a moving camera.
/// </summary>
public sealed class GroundScene : VisualScene
{
    private Camera _camera = null!;
    private SceneObject _hamlet = null!;

    public override string About => "a template out of a bundle, sprites, a mesh and texts in one order, a moving camera";

    public override void Build()
    {
        _camera = new SceneObject("Camera").AddComponent<Camera>();
        _camera.Transform.Position = new Vector3(0, -1.5f, -10);
        _camera.Orthographic = true;
        _camera.OrthographicSize = 11.8f;
        _camera.BackgroundColor = Color.FromHex(0x17343D);

        var bundle = AssetBundle.Load(Path.Combine(Folders.Packaged, "Bundles/Hamlet.prefab"), 18);
        // A bundle that fails to load and a bundle without the template both end here, so the
        // scene stops at once instead of showing an empty ground.
        if (bundle?.LoadAsset<SceneObject>("Hamlet") is not { } template) throw new InvalidOperationException("the packed content has no hamlet");
        // The scene shows a copy and leaves the loaded template as it is. The last step copies
        // this object again, with whatever state it has by then.
        _hamlet = EngineObject.Copy(template);

        // The pool is drawn above the ground and below the objects on it.
        var pool = new SceneObject("pool").AddComponent<MeshRenderer>();
        pool.Transform.Position = new Vector3(1.28f, -3.2f, 0);
        pool.SortingOrder = 5;
        // The five corners form a fan around corner 0, so three triangles fill the outline. A
        // further corner would need one more triangle, 0, 4, 5.
        pool.Mesh = new Mesh
        {
            Vertices = [new(-0.9f, 0, 0), new(-0.2f, 0.42f, 0), new(0.8f, 0.3f, 0), new(1, -0.1f, 0), new(0.1f, -0.45f, 0)],
            Colors = [new(0x2E, 0x6B, 0x70, 255), new(0x4E, 0x8F, 0x94, 255), new(0x8F, 0xC4, 0xB8, 255),
                new(0x4E, 0x8F, 0x94, 255), new(0x1F, 0x46, 0x50, 255)],
            Triangles = [0, 1, 2, 0, 2, 3, 0, 3, 4],
        };
        AddText("Cinderhold", 5.4f, 1.8f, FontStyle.Bold);
        AddText("One town keeps its fire. 唯有此城火光不灭。", 3.6f, 0.56f, FontStyle.Normal);
    }

    /// <summary>
    /// "passes over" is relative: after "nears" it takes the camera from (1, -2) to (-2, -1.5).
    /// "steps back" repeats the size and position set in Build, so a change there must be made here
    /// too.
    /// </summary>
    public override IEnumerable<SceneStep> Steps =>
    [
        new("stands", static () => { }),
        new("nears", () => (_camera.OrthographicSize, _camera.Transform.Position) = (4, new Vector3(1, -2, -10))),
        new("passes over", () => _camera.Transform.Position += new Vector3(-3, 0.5f, 0)),
        new("steps back", () => (_camera.OrthographicSize, _camera.Transform.Position) = (11.8f, new Vector3(0, -1.5f, -10))),
        new("comes twice", () => EngineObject.Copy(_hamlet, new Vector3(0, -6.4f, 0), Quaternion.Identity)),
    ];

    /// <summary>
    /// Places a text at x = 0. Order 100 keeps it above the pool, which has order 5.
    /// </summary>
    private static void AddText(string text, float height, float size, FontStyle style)
    {
        var renderer = new SceneObject("text").AddComponent<TextRenderer>();
        renderer.Transform.Position = new Vector3(0, height, 0);
        renderer.Text = text;
        renderer.Size = size;
        renderer.Style = style;
        renderer.Color = Color.FromHex(0xFFF1CF);
        renderer.SortingOrder = 100;
    }
}
