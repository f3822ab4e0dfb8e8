using System;

namespace Cinderhold.Engine;

/// <summary>Whether masks in front of it in the order (see <see cref="MaskInteraction"/>) let something be seen.</summary>
public enum MaskInteraction { None, VisibleInside, VisibleOutside }

/// <summary>
/// What makes a scene object visible. The painter draws all renderers that a camera sees by sorting layer, order,
/// render queue of the material, and distance.
/// </summary>
public abstract class Renderer : Component
{
    private Material?[] _materials = [null];
    private bool _ownsMaterials;
    private MaterialPropertyBlock? _block;

    /// <summary>The material that others may share. Changing its properties changes them all.</summary>
    [Authored]
    public Material? SharedMaterial
    {
        get => _materials.Length > 0 ? _materials[0] : null;
        set => SharedMaterials = _materials.Length > 1 ? [value, .. _materials[1..]] : [value];
    }

    /// <summary>One for each submesh.</summary>
    [Authored]
    public Material?[] SharedMaterials
    {
        get => (Material?[])_materials.Clone();
        set
        {
            _materials = (Material?[])value.Clone();
            _ownsMaterials = false;
            OnLookChanged();
        }
    }

    /// <summary>A material of its own, copied from the shared one at the first call.</summary>
    public Material Material
    {
        get => Materials[0];
        set => SharedMaterial = value;
    }

    public Material[] Materials
    {
        get
        {
            if (!_ownsMaterials)
            {
                if (_materials.Length == 0) _materials = [null];
                for (int i = 0; i < _materials.Length; i++) _materials[i] = new Material(_materials[i] is { IsDestroyed: false } shared ? shared : DefaultMaterial);
                _ownsMaterials = true;
                OnLookChanged();
            }
            return Array.ConvertAll(_materials, m => m!);
        }
        set => SharedMaterials = value;
    }

    /// <summary>The layer in the drawing order, by name (see <see cref="SortingLayers"/>).</summary>
    [Authored]
    public string SortingLayerName { get => SortingLayers.Name(SortingLayer); set => SortingLayer = SortingLayers.Order(value); }

    public int SortingLayer { get; set { field = value; OnOrderChanged(); } }

    /// <summary>The place within the layer; higher is nearer to the eye.</summary>
    [Authored]
    public int SortingOrder { get; set { field = value; OnOrderChanged(); } }

    [Authored] public MaskInteraction MaskInteraction { get; set { field = value; OnLookChanged(); } }

    [Authored] public bool CastsShadows { get; set; }
    [Authored] public bool ReceivesShadows { get; set; }

    /// <summary>Which of <see cref="Lightmaps"/> lights it, -1 for none, and where its part lies in it.</summary>
    [Authored] public int LightmapIndex { get; set; } = -1;
    [Authored] public System.Numerics.Vector4 LightmapScaleOffset { get; set; } = new(1, 1, 0, 0);

    /// <summary>The box around it in the world. Cameras that do not see the box do not draw it.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Whether a camera drew it in the last frame.</summary>
    public bool IsVisible { get; internal set; }

    /// <summary>Properties of this renderer alone: copied, so the caller may use one block for many.</summary>
    public void SetPropertyBlock(MaterialPropertyBlock? block)
    {
        if (block == null || block.IsEmpty) _block = null;
        else
        {
            _block ??= new MaterialPropertyBlock();
            _block.Clear();
            _block.CopyFrom(block);
        }
        OnLookChanged();
    }

    /// <summary>Fills the caller's block with what is set here.</summary>
    public void GetPropertyBlock(MaterialPropertyBlock block)
    {
        block.Clear();
        if (_block != null) block.CopyFrom(_block);
    }

    public bool HasPropertyBlock => _block != null;

    /// <summary>What it is drawn with while it has no material.</summary>
    private protected virtual Material DefaultMaterial => DefaultMaterials.Sprite;

    /// <summary>Told when material, property block or mask changed, and when layer or order did.</summary>
    private protected virtual void OnLookChanged() { }
    private protected virtual void OnOrderChanged() { }
}
