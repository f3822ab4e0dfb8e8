using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Framework.MapEditorRuntime;
using ZAD.Framework.Map;

/// <summary>Reads a map file on the map's worker thread, and groups its records by the patch of ground on which they stand.</summary>
public sealed class MapFileRequest(string name, byte[] bytes, Action<List<object>?[]> read) : MapAsynRequest
{
    public const int PatchSide = MapWorldTool.BlockSize, PatchesInRow = MapWorldTool.BlockRow;

    private readonly List<object>?[] _patches = new List<object>?[PatchesInRow * PatchesInRow];
    private string? _fault;

    /// <summary>Returns the row or column of patches that contains a grid, or the nearest one if the grid is outside the map.</summary>
    public static int PatchOf(float grid) => Math.Clamp((int)grid / PatchSide, 0, PatchesInRow - 1);

    public override void Process()
    {
        try
        {
            MapWorldTool.ReadObjFromBytes(bytes, out var landmarks, out var woods);
            foreach (var landmark in landmarks) Sort(landmark, landmark.pos);
            foreach (var wood in woods) Sort(wood, wood.pos);
        }
        catch (Exception exception)
        {
            _fault = exception.Message;
        }
    }

    public override void Notify()
    {
        if (_fault != null) OutputLogger.Error($"The world has no scenery: {name}: {_fault}");
        read(_patches);
    }

    private void Sort(object record, Vector3 place) => (_patches[PatchOf(place.X) + PatchOf(place.Y) * PatchesInRow] ??= []).Add(record);
}
