using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Limits the other widgets of its panel to the opaque parts of a picture.</summary>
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

    /// <summary>The material that all masks share; null for a mask without a picture. Setting it does nothing.</summary>
    public override Material? material
    {
        get => mask == null ? null : _maskMaterial != null ? _maskMaterial : _maskMaterial = new Material(STENCIAL_MASK_SHADER);
        set { }
    }

    protected override void OnFill(List<Vector3> vertices, List<Vector2> uvs, List<Color32> colors) => SimpleFill(vertices, uvs, colors);

    public void SimpleFill(List<Vector3> vertices, List<Vector2> uvs, List<Color32> colors) => MaskShape.Fill(this, vertices, uvs, colors);

    // These methods exist for the scripts and do nothing: a mask is redrawn automatically and has no colors that could be grayed
    // out.
    public void RefreshMask()
    {
    }

    public void EnableGrayEffect()
    {
    }

    public void DisableGrayEffect()
    {
    }

    /// <summary>A mask must be drawn before the widgets that it limits.</summary>
    private void OnActivated() => depth = Lowest;
}
