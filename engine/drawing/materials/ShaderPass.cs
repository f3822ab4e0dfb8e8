namespace Cinderhold.Engine;

/// <summary>How what is drawn joins what is there already.</summary>
public enum BlendMode
{
    /// <summary>It covers it.</summary>
    None,
    Alpha,
    /// <summary>Alpha, where the colors were multiplied with it before.</summary>
    Premultiplied,
    Add,
    /// <summary>Add, weighed with alpha.</summary>
    SoftAdd,
    Multiply,
    Screen,
}

/// <summary>Which sides of a surface are not drawn. Front faces run clockwise on the screen.</summary>
public enum CullMode { Off, Front, Back }

public enum DepthTest { Always, LessOrEqual, Less, Equal, Greater, Never }

/// <summary>One way of drawing that a shader offers: what its text says, and how pixels are written.</summary>
public sealed class ShaderPass
{
    public string Name { get; init; } = "";
    public BlendMode Blend { get; init; } = BlendMode.Alpha;
    public CullMode Cull { get; init; }
    public DepthTest DepthTest { get; init; }
    public bool WritesDepth { get; init; }
    public bool WritesColor { get; init; } = true;
}
