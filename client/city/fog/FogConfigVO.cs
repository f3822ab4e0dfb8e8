using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Says what kind a fog object is and where it lies. The records are pooled.</summary>
public class FogConfigVO
{
    private static readonly Stack<FogConfigVO> _pool = new();

    public FogObjectType fogObjectType;
    public string? areaID;
    public Dictionary<int, FogConfigVO> borders = [];
    public Vector3 localPosition;

    /// <summary>Euler angles.</summary>
    public Vector3 localRot;
    private Quaternion _localRot = Quaternion.Identity;
    public Vector3 localScale = Vector3.One;
    public FogRenderToRTT? fogRenderToRTT;
    public Transform? parent;

    /// <summary>The scale (x, y) and offset (z, w) of the fog's pattern.</summary>
    public Vector4 tiling;

    /// <summary>In seconds.</summary>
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

    /// <summary>Recycles all records of a list, and empties the list.</summary>
    public static void Recycle(List<FogConfigVO> list)
    {
        foreach (var config in list) Recycle(config);
        list.Clear();
    }

    public static void ResetStatic() => _pool.Clear();

    /// <summary>The border style and the render-to-texture component keep their values.</summary>
    public void Reset()
    {
        (areaID, borderIndex, fogObjectType, revealDuration, tiling) = (null, 0, FogObjectType.Invalid, 0, Vector4.Zero);
        (localPosition, localRotation, localScale, parent) = (Vector3.Zero, Quaternion.Identity, Vector3.One, null);
        borders.Clear();
    }

    internal void Place(Transform transform)
    {
        transform.SetParent(parent);
        (transform.LocalRotation, transform.LocalPosition, transform.LocalScale) = (localRotation, localPosition, localScale);
    }
}
