using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A hole in the <see cref="CityFogOfWarMask"/>: a square, with a ring around it in which the mist returns. The records are pooled.</summary>
public class CityFogOfWarData
{
    private static readonly Stack<CityFogOfWarData> _pool = new(30);
    private static long _nextId;

    public long ID { get; } = _nextId++;

    /// <summary>What a moving hole follows.</summary>
    public Transform? trans;

    /// <summary>The column and row of the mask's vertex in the middle.</summary>
    public int centerX, centerY;

    /// <summary>How much alpha the hole takes away at full strength.</summary>
    public float blurDensity;

    /// <summary>Half the side of the square, in world units.</summary>
    public float squareRange;

    /// <summary>The width of the ring, in vertices; at least 1.</summary>
    public float cirleRange;

    /// <summary>True if the hole follows <see cref="trans"/>, and is not painted into the mesh.</summary>
    public bool isDynamic;
    public Color rgb = Color.White;

    /// <summary>The center and the ring are the caller's to set: a reused record still holds its old ones.</summary>
    public static CityFogOfWarData GenerateData(float range, float blurDensity, Transform? trans, bool isDinamic)
    {
        var data = _pool.TryPop(out var spare) ? spare : new CityFogOfWarData();
        (data.rgb, data.isDynamic, data.trans, data.blurDensity, data.squareRange) = (Color.White, isDinamic, trans, blurDensity, range);
        return data;
    }

    public static void Recycle(CityFogOfWarData? data)
    {
        if (data != null) _pool.Push(data);
    }

    public static void Dispose() => _pool.Clear();
}
