using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework;

namespace Cinderhold.Scenes;

/// <summary>
/// Shows the town's fog as the game's scripts create it, in merged and in single pieces, and the kinds of fog that the town does
/// not use.
/// </summary>
public sealed class FogScene : VisualScene
{
    private const ulong FirstAreas = 1UL << 27 | 1UL << 28 | 1UL << 35 | 1UL << 36;

    private readonly int _lodBefore = Shader.MaximumLod;
    private MapStage _stage = null!;
    private TownScenery _land = null!;

    public override string About => "an area is won and its fog burns off, merged (shader level 200) and one by one (500)";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("merged", static () => { }),
        new("burns off", Win, 0.7f),
        new("the wall has moved out", static () => { }, 2.5f),
        new("from afar", static () => CameraManager.instance.ChangeCameraScale(3.9f), 0.1f),
        new("a second camera draws the thick fog", AddCamera, 0.1f),
        new("the mist tuned wider", static () => new SceneObject("tuning").AddComponent<CameraAdjust>().fogRange = 0.2f, 0.1f),
        new("no thick fog", static () => FogRenderToRTT.Instance!.ActiveRenderer(false), 0.1f),
        new("one by one", () =>
        {
            // Each call switches to the other of two fog levels, so the stored one is deleted first.
            StoredSettings.Delete("fog_lv");
            FogRenderToRTT.SetTargetFogLevel();
            Lay(StoredSettings.GetInt("fog_lv"));
        }, 0.1f),
        new("burns off there too", Win, 0.7f),
        new("soft edges, a veil, a flash and a lantern", ShowOtherKinds, 0.1f),
    ];

    public override void Build()
    {
        _stage = new MapStage(2.1f);
        Lay(200);
    }

    public override void Close()
    {
        Shader.MaximumLod = _lodBefore;
        CameraAdjust.ResetStatic();
        MapStage.Close();
    }

    private void Lay(int shaderLod)
    {
        if (CityFogOfWarMask.instance.initialized)
        {
            CityFogOfWarMask.instance.Dispose();
            _land.Root.SceneObject.DestroyNow();
        }
        Shader.MaximumLod = shaderLod;
        CameraManager.instance.ChangeCameraScale(2.1f);
        CameraManager.instance.MoveCameraQuickToPosition(MapStage.Tile(27, 35));
        _land = new TownScenery();
        _land.Show(FirstAreas, 34, 1);
        _land.Next!.FitMarker(0.00017f);
    }

    private void AddCamera()
    {
        var inset = new SceneObject("inset").AddComponent<Camera>();
        inset.CopyFrom(_stage.Camera);
        (inset.Depth, inset.ViewportRect) = (1, new Rect(0.55f, 0.7f, 0.4f, 0.25f));
        inset.Transform.SetPositionAndRotation(_stage.Camera.Transform.Position, _stage.Camera.Transform.Rotation);
        inset.AddComponent<FogCameraSwith>();
    }

    private void Win()
    {
        _land.Show(FirstAreas | 1UL << 34, 26, 2);
        _land.Next!.FitMarker(0.00017f);
    }

    private static void ShowOtherKinds()
    {
        var root = new SceneObject("other fog").Transform;
        root.SetPositionAndRotation(MapStage.Tile(0, 0), Rotation.FromEuler(0, 0, 45));

        // The edge of the thick fog, along the two upper sides of the nearest won area.
        var edges = (CombinedAreaBorderFogObject)CityFogOfWarManager.instance.CreateFogObject(FogObjectType.Revealed)!;
        edges.Load();
        foreach (var style in (FogMeshType[])[FogMeshType.BorderMeshNU, FogMeshType.BorderMeshUN])
        {
            var edge = (AreaSingleBorderFogObject)CityFogOfWarManager.instance.CreateFogObject(FogObjectType.SingleBorder)!;
            edge.config = new FogConfigVO
            {
                parent = root,
                borderStyle = (sbyte)(style - FogMeshType.BorderMeshDD),
                localRot = new Vector3(0, 180, 90),
                localPosition = CityUtils.CityGridPosToLocalPos(30, 30, 0),
                localScale = new Vector3(0.08f),
            };
            edge.Load();
            edge.ApplayObjectParams();
            edges.Borders.Add((int)style, edge);
        }
        edges.Appear();

        var veil = new FogEventProcessor();
        veil.RefreshAreaTransparentFogConfig(38, 30, 8, root);
        veil.RefreshAndLoad();
        veil.FadeIn();

        var flashRoot = new SceneObject("flash").Transform;
        flashRoot.Position = MapStage.Tile(38, 38);
        var flash = new FogEventProcessor();
        flash.RefreshRevealingFogConfig(38, 38, flashRoot);
        flash.RefreshAndLoad();
        flash.FadeOut();

        var mist = CityFogOfWarMask.instance;
        mist.fogSceneObject!.GetComponent<MeshRenderer>()!.SharedMaterial =
            ResourceFacade.instance.LoadMaterial("Materials/Map/FogMistWithLanterns");
        mist.AddData(CityFogOfWarData.GenerateData(0.03f, 1, MapStage.Stand("art/town/hearth", 20, 28, 2).Transform, true), false);
        mist.isActive = true;
        mist.ProcessingBuffer();
    }
}
