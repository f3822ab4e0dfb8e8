using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Framework.MapEditorRuntime;

namespace Cinderhold.Scenes;

/// <summary>A tool for maps: its ground and frame, and scenery that is read from the game's map, written to a file and read back.</summary>
public sealed class TerrainScene : VisualScene
{
    private static readonly Vector3 _firstTown = new(-567, 556, 0);

    private readonly List<(MapWorldEntityComponent Entity, int Asset)> _placed = [];
    private EditorTerrain _terrain = null!;

    public override string About => "the map tool: ground by camera level, the frame around the block, scenery saved and loaded";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("the mountains and lakes of the game's map", () =>
        {
            foreach (var piece in MapWorldTool.ReadMapFromFile(1).Where(piece => Vector3.Distance(piece.pos, _firstTown) < 70))
                Place(piece.assetId, piece.pos, piece.scale);
            Look(_firstTown, 55);
        }),
        new("saved, and loaded again", SaveAndLoad),
        new("from far away", () => Look(_firstTown, 160)),
        new("the corner of the block", () => Look(new Vector3(-6, 10, 0), 100)),
    ];

    public override void Build()
    {
        _ = new MapStage(55);
        SelfCityDataBrdige.isInCity = false;

        // The tool has no town: the first grid of the block is its origin.
        MapUtils.userMapCityX = MapUtils.userMapCityY = 0;
        _terrain = new SceneObject().AddComponent<EditorTerrain>();
        var frame = new SceneObject("frame").AddComponent<EditorMeshMask>().AddComponent<MeshRenderer>();
        frame.SharedMaterial = ResourceFacade.instance.LoadMaterial("Materials/WorldMap/OnGround");
    }

    public override void Close() => MapStage.Close();

    private void Look(Vector3 at, float scale)
    {
        CameraManager.instance.ChangeCameraScale(scale);
        CameraManager.instance.MoveCameraQuickToPosition(at);
        int level = CameraManager.instance.GetCurrentLod();
        _terrain.OnUpdateCameraDistance(level);
        foreach (var (entity, _) in _placed) entity.OnUpdateCameraDistance(scale, level, 0);
    }

    private void Place(int asset, Vector3 at, Vector3 scale)
    {
        if (asset >= (int)SceneryAsset.Fir) return;
        var entity = ResourceFacade.instance.LoadTemplate($"WorldMap/{(SceneryAsset)asset}", false)!
            .GetComponent<MapWorldEntityComponent>()!;
        (entity.Transform.Position, entity.Transform.LocalScale) = (at, scale);
        entity.OnReinitialize();
        _placed.Add((entity, asset));
    }

    private void SaveAndLoad()
    {
        var project = Directory.CreateTempSubdirectory("cinderhold-map-");
        int nextGroup = 1;
        MapWorldTool.WriteMapToFile(
            [.. _placed.Select((piece, id) => MapWorldTool.GenerateData(piece.Entity, piece.Asset, id))], 2, ref nextGroup,
                project.FullName);
        byte[] saved =
            File.ReadAllBytes(Path.Combine(project.FullName, MapWorldTool.ResourceEditorMapFolder, "Map_2" + MapWorldTool.MapExtension));
        project.Delete(recursive: true);

        foreach (var (entity, _) in _placed) ResourceFacade.instance.Unload(entity.SceneObject);
        _placed.Clear();
        MapWorldTool.ReadObjFromBytes(saved, out var landmarks, out _);
        foreach (var landmark in landmarks) Place(landmark.assetId, MapUtils.GlobalPosToWorldPos(landmark.pos), landmark.scale);
        Look(_firstTown, 55);
    }
}
