/*
 * Builds the ground once, when the component is created, and afterwards only swaps its material as
 * the camera level changes. The materials come from a resource pack, whose second half also
 * supplies the tables of initial shader weights. The mesh is a grid of 5 by 5 blocks, each made of
 * 8 by 8 tiles.
 */
using System;
using System.Linq;
using Cinderhold;
using Cinderhold.Engine;
using static Cinderhold.MapPlaceConfig;

namespace Framework.MapEditorRuntime;

/// <summary>The ground in the map tool: all blocks and a ring around them, with a material for each range of camera levels.</summary>
public class EditorTerrain : Component
{
    private const string AssetPath = "Serialized/WorldMap/TerrainAsset";
    private const int GroundLayer = 8, Blocks = 5, TilesInBlock = 8, FirstLevel = 2;
    private const float TileSide = 150;

    private static readonly int
        _tilingWeightId = Shader.PropertyId("_TexTilingWeight"),
        _colorWeightId = Shader.PropertyId("_ColorWeight"),
        _controlWeightId = Shader.PropertyId("_ControlWeight");

    [NotAuthored] public MeshResourceSetPack terrainAssetPack = null!;
    [NotAuthored] public Material[] materials = new Material[10];

    // Used to fade between two materials. The second half of the pack contains the materials that support fading.
    [NotAuthored] public int materialCount, _lastMaterialId = -1, _fromMaterialId;
    [NotAuthored] public float _currentFadeRatio;
    [NotAuthored] public Material _universalTerrainMat = null!;
    [NotAuthored] public float[] _initTilingWeightTable = [], _initColorWeightTable = [], _initControlWeightTable = [];

    private MeshRenderer _meshRender = null!;

    /// <summary>
    /// Levels 1 and 2 share material 1, and 3 and 4 share material 2. Level 5 has its own, and any
    /// higher level gets material 4.
    /// </summary>
    public void OnUpdateCameraDistance(int lod) =>
        _meshRender.SharedMaterial = materials[lod switch { <= 0 => 0, <= 2 => 1, <= 4 => 2, 5 => 3, _ => 4 }];

    private void OnCreated()
    {
        (SceneObject.Name, SceneObject.Layer) = ("Terrain", GroundLayer);
        // The order matters: choosing a material needs both the filled array and the renderer that
        // the mesh step finds or adds.
        InitMaterials();
        CreateTerrainMesh();
        OnUpdateCameraDistance(FirstLevel);
    }

    private void InitMaterials()
    {
        var pack = ResourceFacade.instance.LoadObject(AssetPath, ResourceType.Other, "", false) as MeshResourceSetPack;
        // The copy loop below reads one pack entry for each slot of the array, so a missing or
        // short pack stops here with the count it had.
        if (pack == null || pack.materials.Length < materials.Length)
            throw new InvalidOperationException(
                $"{AssetPath}: expected at least {materials.Length} materials, got {pack?.materials.Length ?? 0}");
        (terrainAssetPack, materialCount) = (pack, pack.materials.Length / 2);
        _universalTerrainMat = new Material(pack.materials[materialCount]!);
        for (int i = 0; i < materials.Length; i++) materials[i] = new Material(pack.materials[i]!);
        _initTilingWeightTable = Weights(_tilingWeightId, 1);
        _initColorWeightTable = Weights(_colorWeightId, 0);
        _initControlWeightTable = Weights(_controlWeightId, 0);
    }

    /// <summary>
    /// Entry i belongs to pack material materialCount + i. With 10 materials, entries 0 to 4 come
    /// from materials 5 to 9. A material without the property gets the usual value, so the indices
    /// stay aligned.
    /// </summary>
    private float[] Weights(int property, float usual) =>
    [
        .. terrainAssetPack.materials.Skip(materialCount).Take(materialCount)
            .Select(material => material!.HasProperty(property) ? material.GetFloat(property) : usual),
    ];

    private void CreateTerrainMesh()
    {
        // An existing filter keeps its mesh; the ground is generated only when the filter has to
        // be added.
        if (GetComponent<MeshFilter>() == null) AddComponent<MeshFilter>().SharedMesh = NewGround();
        _meshRender = GetComponent<MeshRenderer>() ?? AddComponent<MeshRenderer>();
    }

    private static Mesh NewGround()
    {
        var parts = new MeshParts();
        var origin = MapUtils.GlobalGridPosToWorldPos(0, 0);
        for (int block = 0; block < Blocks * Blocks; block++)
        {
            // Columns run from +1 down to -3 and rows from -1 up to 3, which puts a ring around
            // the inner 3 by 3 blocks. Block 7, for example, has column factor -1 and row factor
            // 0. Tiles cover 8 * 150 = 1200 units per side, so the block size in the configuration
            // must match for blocks to meet.
            float x = origin.X + mapBlockGridWidth * (1 - block % Blocks), y = origin.Y + mapBlockGridHeight * (block / Blocks - 1);
            for (int tile = 0; tile < TilesInBlock * TilesInBlock; tile++)
                parts.AddTile(x - TileSide * (tile % TilesInBlock), y + TileSide * (tile / TilesInBlock), TileSide);
        }
        return parts.ToMesh("terrain");
    }
}
