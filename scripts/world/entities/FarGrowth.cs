using System;
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework.Map;

/// <summary>Far out, things grow against the distance, so that they can still be seen.</summary>
public sealed class FarGrowth : LodEntity.ITransformer
{
    private const float PerHomeScale = 0.4f, Begins = 1.5f;

    public static float At(float distance) => 1 + PerHomeScale * Math.Max(0, distance / WorldState.HomeScale - Begins);

    public void OnUpdate(Transform transform, float distance, int lod) => transform.LocalScale = new Vector3(At(distance));
    public void OnReinitialize(Transform transform) { }
    public void OnRecycle(Transform transform) { }
}
