/*
 * Draws the widget as one quad with a blur material that it creates itself on first use. The
 * radius reaches the shader only through ValueModified, so call that after each change of
 * m_passes.
 */
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A texture widget that shows its texture blurred.</summary>
public class UIBlurTexture : TextureWidget
{
    public const string C_BLUR_SHADER = "Brindle/ZAD/Post/Blur";
    private static readonly ShaderProperty _radius = "_Radius";

    public bool m_whatToBlue;
    private Material? _bMaterial;

    /// <summary>The radius of the blur.</summary>
    public float m_passes;

    public override Material? material
    {
        get
        {
            // While the shader can't be found, each read tries again and logs an error.
            if (_bMaterial == null && Shader.Find(C_BLUR_SHADER) is { } shader) _bMaterial = new Material(shader);
            if (_bMaterial == null) D.error("the blur material is missing");
            return _bMaterial;
        }
        // Assignments are ignored, so the blur material can't be replaced from outside.
        set { }
    }

    public void ValueModified() => material?.SetFloat(_radius, m_passes);

    protected override void OnFill(List<Vector3> vertices, List<Vector2> uvs, List<Color32> colors)
    {
        var shown = drawingDimensions;
        // Corners and texture coordinates are paired by index, so both lists must keep the same
        // order.
        vertices.AddRange([new(shown.X, shown.Y, 0), new(shown.X, shown.W, 0), new(shown.Z, shown.W, 0), new(shown.Z, shown.Y, 0)]);
        uvs.AddRange([new(0, 0), new(0, 1), new(1, 1), new(1, 0)]);
        for (int i = 0; i < 4; i++) colors.Add(color);
    }
}
