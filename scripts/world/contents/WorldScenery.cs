using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;
using Framework.MapEditorRuntime;
using ZAD.Framework.Map;

/// <summary>The mountains, lakes and woods of the map file. They are added to the quadtree in patches as the camera comes near.</summary>
public sealed class WorldScenery : IMapContent
{
    private const string MapFile = MapWorldTool.MapPrefix + "1", BitmapFile = "Bytes/MapBlock_1";

    /// <summary>Patches are added when they are this many grids away from the viewport.</summary>
    private const int Ahead = 20;

    // A jump at the widest zoom can add a thousand records, so only this many are added at once. Each refresh of the quadtree
    // causes another update, which adds the next ones.
    private const int MostInOnePass = 150;

    private readonly bool[]? _blocked = MapUtils.ReadMapBytes(BytesOf(BitmapFile));

    // The records that have not been added to the quadtree yet, by patch.
    private List<object>?[]? _waiting;

    public WorldScenery() => MapScheduler.instance.Request(new MapFileRequest(MapFile, BytesOf(MapFile), patches =>
    {
        _waiting = patches;
        MapManager.instance.OnRefresh();
    }));

    public bool IsRead => _waiting != null;

    public bool IsBlocked(int x, int y)
    {
        int grid = MapUtils.BlockGridPosToBlockIndex(x, y);
        return grid >= 0 && _blocked != null && _blocked[grid];
    }

    public void UpdateViewport(RectInt viewport, float distance, int lod)
    {
        if (_waiting == null) return;
        int firstColumn = MapFileRequest.PatchOf(viewport.X - Ahead), lastColumn = MapFileRequest.PatchOf(viewport.XMax + Ahead);
        int lastRow = MapFileRequest.PatchOf(viewport.YMax + Ahead), added = 0;
        for (int row = MapFileRequest.PatchOf(viewport.Y - Ahead); row <= lastRow; row++)
            for (int column = firstColumn; column <= lastColumn && added < MostInOnePass; column++)
            {
                int patch = column + row * MapFileRequest.PatchesInRow;
                if (_waiting[patch] is not { } records) continue;
                _waiting[patch] = null;
                added += records.Count;
                foreach (var record in records) Add(record);
            }
    }

    public void Clear() => _waiting = null;

    private static byte[] BytesOf(string name)
    {
        var asset = ResourceFacade.instance.LoadTextAsset(name);
        byte[] bytes = asset == null ? [] : asset.Bytes;
        ResourceFacade.instance.Unload(asset);
        return bytes;
    }

    private static void Add(object record)
    {
        if (record is World3DElemData landmark)
            _ = new WorldElement(MapObjectDisplayType.MOUNTAIN, landmark.id, landmark, GridsOf(landmark.bounds), landmark.maxLodLevel);
        else if (record is World2DElemData wood)
            _ = new WorldElement(MapObjectDisplayType.TREE, wood.id, wood, GridsOf(wood.bounds), wood.maxLodLevel);
    }

    private static Rect GridsOf(Bounds box) => new(box.Min.X, box.Min.Y, box.Size.X, box.Size.Y);
}
