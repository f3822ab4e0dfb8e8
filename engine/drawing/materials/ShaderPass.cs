namespace Cinderhold.Engine;

/// <summary>How drawn pixels are combined with the existing ones.</summary>
public enum BlendMode
{
    /// <summary>Replaces the existing pixels.</summary>
    None,
    Alpha,
    /// <summary>Alpha blending for colors that are already multiplied by their alpha.</summary>
    Premultiplied,
    Add,
    /// <summary>Addition, weighted by alpha.</summary>
    SoftAdd,
    Multiply,
    Screen,
}

/// <summary>The sides of a surface that are not drawn. A front face runs clockwise on the screen.</summary>
public enum CullMode { Off, Front, Back }

public enum DepthTest { Always, LessOrEqual, Less, Equal, Greater, Never }

/// <summary>One pass of a shader: its program and its blend settings.</summary>
public sealed class ShaderPass
{
    public string Name { get; init; } = "";
    public BlendMode Blend { get; init; } = BlendMode.Alpha;
    public CullMode Cull { get; init; }
    public DepthTest DepthTest { get; init; }
    public bool WritesDepth { get; init; }
    public bool WritesColor { get; init; } = true;
}
