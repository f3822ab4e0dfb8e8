/*
 * Feeds an animated figure into the canvas. Assigning Data builds the figure only while the object
 * is active; otherwise OnActivating builds it by assigning Data again. An Animate call that poses
 * the figure marks the element stale, and Fill copies the mesh's corners and texture coordinates.
 */
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A skeleton as a canvas element. One pixel of the drawing is one unit of the canvas.</summary>
public sealed class SkeletonGraphic : CanvasGraphic, IAnimated
{
    /// <summary>
    /// Undoes the default Scale of 0.01: a corner 50 pixels from the origin is at 0.5 in the mesh
    /// and at 50 on the canvas.
    /// </summary>
    private const float UnitsPerUnit = 100;

    private SkeletonData? _data;
    private SkeletonFigure? _figure;

    [Authored]
    public SkeletonData? Data
    {
        get => _data;
        set
        {
            _data = value;
            _figure?.Mesh.DestroyNow();
            // A new figure has a new State, so the tracks and Completed listeners of the old one
            // are lost.
            _figure = value == null || SceneObject is not { ActiveInHierarchy: true } ? null : new SkeletonFigure(value);
            MarkStale();
        }
    }

    public SkeletonState? State => _figure?.State;

    private protected override Texture? Texture => _data == null || _data.Material == null ? null : _data.Material.MainTexture;
    private protected override Material DefaultMaterial => DefaultMaterials.Sprite;

    private protected override void Fill(List<Vector3> vertices, List<Vector2> uvs)
    {
        if (_figure == null) return;
        foreach (var vertex in _figure.Mesh.Vertices) vertices.Add(vertex * UnitsPerUnit);
        uvs.AddRange(_figure.Mesh.Uv);
    }

    void IAnimated.Animate()
    {
        if (_figure != null && _figure.Advance(Time.DeltaTime)) MarkStale();
    }

    private protected override void OnActivating()
    {
        base.OnActivating();
        if (_figure == null) Data = _data;
        Animations.Add(this);
    }

    private protected override void OnDeactivating()
    {
        base.OnDeactivating();
        Animations.Remove(this);
    }
}
