/*
 * Runs the map tool's ground, frame and scenery on a stage without a town. Place loads a piece and
 * records it in _placed, the list that Look, the fog and SaveAndLoad work on, so the first step
 * has to fill it before the others run. Look moves the camera and passes the new level to the
 * ground and the pieces. SaveAndLoad writes the list to a file, empties it and fills it again from
 * the bytes.
 */
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Framework.MapEditorRuntime;

namespace Cinderhold.Scenes;

/// <summary>
/// Shows a tool for maps with its ground and frame, and with scenery that is read from the game's map, written to a file and read
/// again.
/// </summary>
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
        new("a model whose surroundings go while it shrinks, beside running arrows", AddModel, 0.5f),
        new("a troop, and the mountains in fog", () =>
        {
            AddTroop(Load<MapMonsterTroopInfo>("MonsterTroops"), _firstTown - new Vector3(0, 4, 0));
            var inFog = Load<MapMountainAssetPack>("MountainAssets").materials[1];
            // Only peaks in _placed change; the two that AddModel creates are not recorded there
            // and keep their material.
            foreach (var (entity, asset) in _placed)
                if (asset == (int)SceneryAsset.Peak) entity.GetComponentInChildren<SpriteRenderer>(true)!.SharedMaterial = inFog;
        }, 0.3f),
        new("from far away", () => Look(_firstTown, 160)),
        new("the corner of the block", () => Look(new Vector3(-6, 10, 0), 100)),
    ];

    public override void Build()
    {
        _ = new MapStage(55);
        SelfCityDataBrdige.isInCity = false;

        // There is no town in this tool, so the first grid of the block is the origin.
        MapUtils.userMapCityX = MapUtils.userMapCityY = 0;
        _terrain = new SceneObject().AddComponent<EditorTerrain>();
        var frame = new SceneObject("frame").AddComponent<EditorMeshMask>().AddComponent<MeshRenderer>();
        frame.SharedMaterial = ResourceFacade.instance.LoadMaterial("Materials/WorldMap/OnGround");
    }

    public override void Close() => MapStage.Close();

    /// <summary>
    /// Pieces hear of the camera's level only from here, so a step that places new ones has to end
    /// with a call to Look.
    /// </summary>
    private void Look(Vector3 at, float scale)
    {
        CameraManager.instance.ChangeCameraScale(scale);
        CameraManager.instance.MoveCameraQuickToPosition(at);
        // The level follows from the camera's scale, so it is read after the scale has been
        // changed.
        int level = CameraManager.instance.GetCurrentLod();
        _terrain.OnUpdateCameraDistance(level);
        foreach (var (entity, _) in _placed) entity.OnUpdateCameraDistance(scale, level, 0);
    }

    private static void AddModel()
    {
        var model = new SceneObject("model").AddComponent<MapScalableObject>();
        model.Transform.Position = _firstTown;
        var around = new SceneObject("around");
        around.Transform.SetParent(model.Transform, false);
        model.aroundContainer = around;
        model.centerModel = Part("WorldMap/TownOther", model.Transform, 0);
        model.aroundModels = [Part("WorldMap/Peak", around.Transform, -6), Part("WorldMap/Peak", around.Transform, 6)];
        // The first call sets the state from which the second departs, so that the shrinking has a
        // starting point.
        model.UpdateState(2, true);
        model.UpdateState(1.5f, false);

        // A lake with another texture, which is repeated along it and moves.
        var square = Part("WorldMap/Lake", null, 0);
        square.Position = _firstTown - new Vector3(0, 8, 0);
        square.LocalScale = new Vector3(2.4f, 0.2f, 1);
        var texture = BuiltInAssets.Load<Sprite>("art/world/march-arrow")!.Texture;
        texture.Wrap = TextureWrap.Repeat;
        var arrows = square.GetComponentInChildren<MeshRenderer>(true)!;
        // The arrows get a material of their own, made from the ground's, so that texture and
        // tiling are not set on the loaded one, which Build also requests for the frame.
        arrows.SharedMaterial = new Material(ResourceFacade.instance.LoadMaterial("Materials/WorldMap/OnGround")!) { MainTexture = texture };
        // The first two numbers are the tiling and the last two the offset: ten arrows along the
        // square and one across. This needs the repeating wrap set above.
        arrows.SharedMaterial.SetVector("_MainTex_ST", new Vector4(10, 1, 0, 0));
        arrows.AddComponent<Wave>().albedoSpeed = new Vector2(-0.5f, 0);
    }

    private static void AddTroop(MapMonsterTroopInfo info, Vector3 at)
    {
        foreach (var member in info.troops[0].elements)
        {
            // A member names its template by an index into pathList, so several members can share
            // one path.
            var figure = ResourceFacade.instance.LoadTemplate(info.pathList[member.pathId], false)!.Transform;
            figure.Position = at + member.pos;
            figure.LocalScale = member.scale;
        }
    }

    private static T Load<T>(string asset) where T : DataAsset =>
        (T)ResourceFacade.instance.LoadObject("Serialized/WorldMap/" + asset, ResourceType.Other, "", false)!;

    /// <summary>
    /// With no parent the part stays at the top level, and x is then a world position until the
    /// caller moves it.
    /// </summary>
    private static Transform Part(string template, Transform? parent, float x)
    {
        var part = ResourceFacade.instance.LoadTemplate(template, false)!.Transform;
        part.SetParent(parent, false);
        part.LocalPosition = new Vector3(x, 0, 0);
        return part;
    }

    private void Place(int asset, Vector3 at, Vector3 scale)
    {
        // Values from Fir upwards are skipped, so _placed can hold fewer pieces than were read.
        // For the others the enum's name is the template's name: Peak loads WorldMap/Peak.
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
        // The id is the piece's index in _placed. The 2 is the map's number and returns in the
        // name Map_2 below, so the two must change together.
        MapWorldTool.WriteMapToFile(
            [.. _placed.Select((piece, id) => MapWorldTool.GenerateData(piece.Entity, piece.Asset, id))], 2, ref nextGroup,
                project.FullName);
        byte[] saved =
            File.ReadAllBytes(Path.Combine(project.FullName, MapWorldTool.ResourceEditorMapFolder, "Map_2" + MapWorldTool.MapExtension));
        project.Delete(recursive: true);

        // The bytes are in memory by now, so folder and old pieces can go. The objects are
        // unloaded before the list is cleared, since it holds the references to them.
        foreach (var (entity, _) in _placed) ResourceFacade.instance.Unload(entity.SceneObject);
        _placed.Clear();
        MapWorldTool.ReadObjFromBytes(saved, out var landmarks, out _);
        // Positions from the bytes are global and have to be converted, while the first step uses
        // those from ReadMapFromFile as they are.
        foreach (var landmark in landmarks) Place(landmark.assetId, MapUtils.GlobalPosToWorldPos(landmark.pos), landmark.scale);
        Look(_firstTown, 55);
    }
}
