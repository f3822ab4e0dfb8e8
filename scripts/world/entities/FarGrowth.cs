/*
 * Scales far symbols linearly with camera distance, within limits from settings that are held
 * statically, so Read must run before At or OnUpdate, which would otherwise dereference null.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework.Map;

/// <summary>Enlarges objects as the camera moves away, so that they remain visible.</summary>
public sealed class FarGrowth : LodEntity.ITransformer
{
    private static MapGridEntityLodState _far = null!;

    public static void Read(MapEntitySettings settings) => _far = settings.settings[0].GetStateSetting(MapEntityViewState.Far)!;

    /// <summary>
    /// WorldTaps uses the same result, so a far horde's tappable area grows with its picture.
    /// </summary>
    public static float At(float distance) =>
        Math.Clamp(1 + _far.scaleSpeed * (distance / WorldState.HomeScale + _far.rangeAdjust), _far.minScale, _far.maxScale);

    public void OnUpdate(Transform transform, float distance, int lod) => transform.LocalScale = new Vector3(At(distance));
    public void OnReinitialize(Transform transform) { }
    public void OnRecycle(Transform transform) { }
}
