using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows the camera that renders 3D models for the interface, and a widget with its picture.</summary>
public sealed class ModelCameraScene : VisualScene
{
    private Transform _figure = null!;
    private ModelMaterialReplaceComponent _looks = null!;

    public override string About => "a figure on a tiled floor, drawn by a camera into a texture that its template names";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("stands", static () => { }),
        new("leans", () => _figure.LocalEulerAngles = new Vector3(0, 40, 10)),
        new("on another floor", () => _looks.ExchangeMaterial(true)),
    ];

    public override void Build()
    {
        var camera = EngineObject.Copy(BuiltInAssets.Load<SceneObject>("UI/UI3DModelCamera")!).GetComponent<Camera>()!;
        camera.Enabled = true;
        var figure = new SceneObject("soldier") { Layer = Layers.UI3DMODEL };
        figure.AddComponent<SpriteRenderer>().Sprite = new Sprite(BuiltInAssets.Load<Texture2D>("art/figures/soldier")!, 100);
        _figure = figure.Transform;
        AddFloor();

        var kit = new UiKit();
        kit.Camera.Depth = 10;
        kit.Sprite(kit.Panel.Transform, "panel", 0, 0, 900, 900);
        var picture = UiKit.Add(kit.Panel.Transform, "picture").AddComponent<TextureWidget>();
        (picture.mainTexture, picture.depth) = (camera.TargetTexture, 1);
        picture.SetDimensions(820, 820);
    }
    /// <summary>Adds a floor whose texture is repeated three times across and twice in depth, and a second material for it.</summary>
    private void AddFloor()
    {
        var floor = new SceneObject("floor") { Layer = Layers.UI3DMODEL }.AddComponent<MeshRenderer>();
        floor.Transform.Position = new Vector3(0, -2.1f, 1);
        floor.Mesh = new Mesh
        {
            Vertices = [new(-2.4f, 0, -1), new(-2.4f, 0.7f, 1), new(2.4f, 0.7f, 1), new(2.4f, 0, -1)],
            Uv = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)],
            Triangles = [0, 1, 2, 0, 2, 3],
        };
        floor.SharedMaterial = Floor("art/ui/slot");
        floor.AddComponent<TextureTilingOffsetAdjustor>().TilingOffsetName = "_MainTex_ST";
        floor.GetComponent<TextureTilingOffsetAdjustor>()!.tilingOffset = new Vector4(3, 2, 0, 0);
        _looks = floor.AddComponent<ModelMaterialReplaceComponent>();
        _looks.renderers = [new() { renderer = floor, replaceMaterials = [Floor("art/ui/slot-red")] }];

        static Material Floor(string art)
        {
            var picture = EngineObject.Copy(BuiltInAssets.Load<Texture2D>(art)!);
            picture.Wrap = TextureWrap.Repeat;
            return new Material("Brindle/ZAD/Uber_Standard") { MainTexture = picture };
        }
    }
}
