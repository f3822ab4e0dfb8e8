using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The kind, the position and further settings of a fog object. The objects are pooled.</summary>
public class FogConfigVO
{
    private static readonly Stack<FogConfigVO> _pool = new();

    public FogObjectType fogObjectType;
    public string? areaID;
    public Dictionary<int, FogConfigVO> borders = [];
    public Vector3 localPosition;

    /// <summary>The rotation in Euler angles.</summary>
    public Vector3 localRot;
    private Quaternion _localRot = Quaternion.Identity;
    public Vector3 localScale = Vector3.One;
    public FogRenderToRTT? fogRenderToRTT;
    public Transform? parent;

    /// <summary>The scale (x, y) and the offset (z, w) of the fog texture.</summary>
    public Vector4 tiling;

    /// <summary>The duration in seconds.</summary>
    public float revealDuration;
    public sbyte borderStyle;
    public int borderIndex;

    public Quaternion localRotation
    {
        get => _localRot = Rotation.FromEuler(localRot);
        set => (_localRot, localRot) = (value, Rotation.ToEuler(value));
    }

    public static FogConfigVO GetFogConfigs() => _pool.TryPop(out var config) ? config : new FogConfigVO();

    public static void Recycle(FogConfigVO? config)
    {
        if (config == null) return;
        config.Reset();
        _pool.Push(config);
    }

    /// <summary>Returns all objects of a list to the pool and clears the list.</summary>
    public static void Recycle(List<FogConfigVO> list)
    {
        foreach (var config in list) Recycle(config);
        list.Clear();
    }

    public static void ResetStatic() => _pool.Clear();

    /// <summary>Resets the values, except for the border style and the render-to-texture component.</summary>
    public void Reset()
    {
        areaID = null;
        borderIndex = 0;
        fogObjectType = FogObjectType.Invalid;
        revealDuration = 0;
        tiling = Vector4.Zero;
        localPosition = Vector3.Zero;
        localRotation = Quaternion.Identity;
        localScale = Vector3.One;
        parent = null;
        borders.Clear();
    }

    internal void Place(Transform transform)
    {
        transform.SetParent(parent);
        transform.LocalRotation = localRotation;
        transform.LocalPosition = localPosition;
        transform.LocalScale = localScale;
    }
}
