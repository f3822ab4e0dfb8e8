using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace Framework.MapEditorRuntime;

// Converts the objects of the map tool to a map file.
public static partial class MapWorldTool
{
    /// <summary>Returns the list entry for a piece of scenery at its current place in the world.</summary>
    public static MapWorldElemData GenerateData(MapWorldEntityComponent entity, int assetId, int id)
    {
        bool isBlock = entity is not MapWorld2DComponent;
        var transform = entity.Transform;
        List<Bounds> boxes = isBlock
            ? [.. entity.GetComponentsInChildren<Renderer>().Select(renderer => renderer.Bounds)]
            : [.. transform.Children.Select(child => new Bounds(child.Position, new Vector3(2)))];
        var middle = boxes.Count == 0 ? transform.Position : boxes.Aggregate(Vector3.Zero, (sum, box) => sum + box.Center) / boxes.Count;
        var bounds = new Bounds(middle, Vector3.Zero);
        foreach (var box in boxes) bounds.Encapsulate(box);
        bounds.Center = Mirrored(bounds.Center);
        return new MapWorldElemData
        {
            id = id,
            bounds = bounds,
            pos = Mirrored(transform.Position),
            rot = transform.Rotation,
            scale = isBlock ? transform.LocalScale : Vector3.Zero,
            assetId = assetId,
            maxLodLevel = entity.maxLod,
            isBlock = isBlock,
        };
    }

    /// <summary>Writes a list as a map file into the folder of a project. Returns the number of records.</summary>
    /// <param name="treeGenId">The ID of the next group of trees.</param>
    public static int WriteMapToFile(List<MapWorldElemData> datas, int id, ref int treeGenId, string projectFolder = "")
    {
        List<World3DElemData> mountains = [];
        OrderedDictionary<int, World2DElemData> groups = [];
        foreach (var one in datas)
        {
            if (one.isBlock)
            {
                mountains.Add(new World3DElemData
                {
                    id = one.id,
                    bounds = one.bounds,
                    pos = one.pos,
                    rot = one.rot,
                    scale = one.scale,
                    assetId = one.assetId,
                    maxLodLevel = one.maxLodLevel,
                });
                continue;
            }
            int key = (int)one.pos.X * BlockSize + (int)one.pos.Y;
            if (!groups.TryGetValue(key, out var group))
                groups.Add(key, group = new World2DElemData { id = treeGenId++, bounds = one.bounds, pos = one.pos });
            group.children.Add(new World2DChild { id = one.id, pos = one.pos, assetId = one.assetId });
            group.maxLodLevel = Math.Max(group.maxLodLevel, one.maxLodLevel);
        }
        string folder = Directory.CreateDirectory(Path.Combine(projectFolder, ResourceEditorMapFolder)).FullName;
        byte[] bytes = ToBytes(mountains, groups.Values);
        WholeFile.Replace(Path.Combine(folder, $"Map_{id}{MapExtension}"), next => File.WriteAllBytes(next, bytes));
        return mountains.Count + groups.Count;
    }

    /// <summary>Returns the content of a map file with these records.</summary>
    public static byte[] ToBytes(IReadOnlyCollection<World3DElemData> mountains, IReadOnlyCollection<World2DElemData> trees)
    {
        var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        file.Write((byte)0);
        file.Write(mountains.Count);
        foreach (var mountain in mountains) Write(file, mountain);
        file.Write((byte)1);
        file.Write(trees.Count);
        foreach (var group in trees) Write(file, group);
        return bytes.ToArray();
    }

    private static void Write(BinaryWriter file, World3DElemData mountain)
    {
        file.Write(mountain.id);
        file.Write(mountain.bounds);
        file.Write(mountain.pos);
        file.Write(mountain.rot);
        file.Write(mountain.scale);
        file.Write(mountain.assetId);
        file.Write(mountain.maxLodLevel);
    }

    private static void Write(BinaryWriter file, World2DElemData group)
    {
        file.Write(group.id);
        file.Write(group.bounds);
        file.Write(group.pos);
        file.Write(group.maxLodLevel);
        file.Write(group.children.Count);
        foreach (var child in group.children)
        {
            file.Write(child.id);
            file.Write(child.pos);
            file.Write(child.assetId);
        }
    }
}
