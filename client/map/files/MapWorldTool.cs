using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold;

namespace Framework.MapEditorRuntime;

/// <summary>
/// Reads and writes the scenery of a map. A file consists of a marker, the list of mountains and lakes, another marker, and the
/// list of groups of trees. Each list begins with its length.
/// </summary>
public static partial class MapWorldTool
{
    public const int BlockSize = 30, BlockRow = 40, EffetGridRow = 3;
    public const string ResourceEditorMapFolder = "Assets/BundleResources/Bundle_A/Bytes";
    public const string MapPrefix = "Bytes/Map_", MapExtension = ".bytes", MapStoreFolder = "WorldMap/Terrain/";

    private const int MountainBytes = 73, GroupBytes = 45, ChildBytes = 20, FlatBytes = 74;

    /// <summary>Reads the records of a map file in their stored form.</summary>
    public static void ReadObjFromBytes(byte[] bytes, out List<World3DElemData> mountains, out List<World2DElemData> trees)
    {
        var file = new MapFileReader(bytes);
        (mountains, trees) = ([], []);
        file.Byte();
        for (int left = file.Count(MountainBytes); left > 0; left--) mountains.Add(ReadMountain(file));
        file.Byte();
        for (int left = file.Count(GroupBytes); left > 0; left--) trees.Add(ReadGroup(file));
    }

    /// <summary>Returns the pieces of a packed map with their positions in the world, or an empty list if there is no such map.</summary>
    public static List<MapWorldElemData> ReadMapFromFile(int id)
    {
        var asset = ResourceFacade.instance.LoadTextAsset(MapPrefix + id);
        if (asset == null) return [];
        byte[] bytes = asset.Bytes;
        ResourceFacade.instance.Unload(asset);
        if (bytes.Length == 0) return [];
        ReadObjFromBytes(bytes, out var mountains, out var trees);
        return
        [
            .. from one in mountains
               select new MapWorldElemData { pos = Mirrored(one.pos), rot = one.rot, scale = one.scale, assetId = one.assetId },
            .. from trunks in trees from one in trunks.children
               select new MapWorldElemData { pos = Mirrored(one.pos), scale = Vector3.One, assetId = one.assetId },
        ];
    }

    /// <summary>Reads a file that contains the list of the map tool.</summary>
    public static List<MapWorldElemData> ReadMapFromBytes(byte[] bytes)
    {
        var file = new MapFileReader(bytes);
        List<MapWorldElemData> elements = [];
        for (int left = file.Count(FlatBytes); left > 0; left--)
            elements.Add(new MapWorldElemData
            {
                id = file.Int32(),
                assetId = file.Int32(),
                bounds = file.Bounds(),
                pos = file.Vector(),
                rot = file.Rotation(),
                scale = file.Vector(),
                maxLodLevel = file.Byte(),
                isBlock = file.Byte() != 0,
            });
        return elements;
    }

    private static Vector3 Mirrored(Vector3 point) => point with { X = -point.X };

    private static World3DElemData ReadMountain(MapFileReader file) => new()
    {
        id = file.Int32(),
        bounds = file.Bounds(),
        pos = file.Vector(),
        rot = file.Rotation(),
        scale = file.Vector(),
        assetId = file.Int32(),
        maxLodLevel = file.Byte(),
    };

    private static World2DElemData ReadGroup(MapFileReader file)
    {
        var group = new World2DElemData { id = file.Int32(), bounds = file.Bounds(), pos = file.Vector(), maxLodLevel = file.Byte() };
        for (int left = file.Count(ChildBytes); left > 0; left--)
            group.children.Add(new World2DChild { id = file.Int32(), pos = file.Vector(), assetId = file.Int32() });
        return group;
    }
}
