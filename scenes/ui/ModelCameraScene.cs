using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>The camera that draws models for the interface, as its template has it, and a widget that shows its picture.</summary>
public sealed class ModelCameraScene : VisualScene
{
    private Transform _figure = null!;

    public override string About => "a figure in a window, drawn by a camera into a texture that its template names";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("stands", static () => { }),
        new("leans", () => _figure.LocalEulerAngles = new Vector3(0, 40, 10)),
    ];

    public override void Build()
    {
        var camera = EngineObject.Copy(BuiltInAssets.Load<SceneObject>("UI/UI3DModelCamera")!).GetComponent<Camera>()!;
        camera.Enabled = true;
        var figure = new SceneObject("soldier") { Layer = Layers.UI3DMODEL };
        figure.AddComponent<SpriteRenderer>().Sprite = new Sprite(BuiltInAssets.Load<Texture2D>("art/figures/soldier")!, 100);
        _figure = figure.Transform;

        var kit = new UiKit();
        kit.Camera.Depth = 10;
        kit.Sprite(kit.Panel.Transform, "panel", 0, 0, 900, 900);
        var picture = UiKit.Add(kit.Panel.Transform, "picture").AddComponent<TextureWidget>();
        (picture.mainTexture, picture.depth) = (camera.TargetTexture, 1);
        picture.SetDimensions(820, 820);
    }
}
