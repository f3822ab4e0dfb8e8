using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Cuts what else its panel draws to the solid parts of a picture.</summary>
public class UIMask : Widget
{
    public const string STENCIAL_MASK_SHADER = "Unlit/Transparent Colored_Etc2 Mask";
    private const int Lowest = -100;

    private static Material? _maskMaterial;

    [Authored] private Texture? mask;

    public override bool isMask => material != null;

    public override Texture? mainTexture
    {
        get => mask;
        set
        {
            if (mask == value) return;
            mask = value;
            RemoveFromPanel();
        }
    }

    /// <summary>All masks share one material. A mask without a picture has none; setting it does nothing.</summary>
    public override Material? material
    {
        get => mask == null ? null : _maskMaterial != null ? _maskMaterial : _maskMaterial = new Material(STENCIAL_MASK_SHADER);
        set { }
    }

    protected override void OnFill(List<Vector3> vertices, List<Vector2> uvs, List<Color32> colors) => SimpleFill(vertices, uvs, colors);

    public void SimpleFill(List<Vector3> vertices, List<Vector2> uvs, List<Color32> colors) => MaskShape.Fill(this, vertices, uvs, colors);

    // Scripts call these. They do nothing: a mask redraws itself, and has no colors that could turn gray.
    public void RefreshMask()
    {
    }

    public void EnableGrayEffect()
    {
    }

    public void DisableGrayEffect()
    {
    }

    /// <summary>A mask must be drawn before the widgets that it cuts.</summary>
    private void OnActivated() => depth = Lowest;
}
