using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A hole in the <see cref="CityFogOfWarMask"/>: a clear square and a ring around it in which the mist becomes denser again. The
/// objects are pooled.
/// </summary>
public class CityFogOfWarData
{
    private static readonly Stack<CityFogOfWarData> _pool = new(30);
    private static long _nextId;

    public long ID { get; } = _nextId++;

    /// <summary>The object that a moving hole follows.</summary>
    public Transform? trans;

    /// <summary>The column and the row of the mask's vertex in the center of the hole.</summary>
    public int centerX, centerY;

    /// <summary>The alpha that is subtracted in the center of the hole.</summary>
    public float blurDensity;

    /// <summary>Half the side length of the square in world units.</summary>
    public float squareRange;

    /// <summary>The width of the ring in vertices; at least 1.</summary>
    public float cirleRange;

    /// <summary>Whether the hole follows <see cref="trans"/>. A moving hole is not drawn into the mesh.</summary>
    public bool isDynamic;
    public Color rgb = Color.White;

    /// <summary>
    /// Returns a new or pooled object. The caller must set the center and the ring, since a pooled object still has its old values.
    /// </summary>
    public static CityFogOfWarData GenerateData(float range, float blurDensity, Transform? trans, bool isDinamic)
    {
        var data = _pool.TryPop(out var spare) ? spare : new CityFogOfWarData();
        data.rgb = Color.White;
        data.isDynamic = isDinamic;
        data.trans = trans;
        data.blurDensity = blurDensity;
        data.squareRange = range;
        return data;
    }

    public static void Recycle(CityFogOfWarData? data)
    {
        if (data != null) _pool.Push(data);
    }

    public static void Dispose() => _pool.Clear();
}
