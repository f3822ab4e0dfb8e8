using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>One thing that the device is asked to draw: a submesh, or a run of the quads it was sent.</summary>
public struct DrawCall
{
    public DrawLook Look;
    public int Pass;

    /// <summary>Null for quads.</summary>
    public Mesh? Mesh;
    public int SubMesh;
    public int FirstQuad, QuadCount;

    public Matrix4x4 ObjectToWorld;
    /// <summary>Draws the mesh once for each of these places.</summary>
    public ReadOnlyMemory<Matrix4x4> Instances;

    /// <summary>The light that was baked for the mesh, if any, and the scale and offset of its part of it.</summary>
    public Texture2D? Lightmap;
    public Vector4 LightmapPlace;

    /// <summary>
    /// What the shader reads for a property: from the renderer's own block, the material, the shader's defaults, or what
    /// is set for all shaders.
    /// </summary>
    public readonly ShaderValue Find(ShaderProperty property)
    {
        if (Lightmap is not null)
        {
            if (property == Lightmaps.Texture) return new(Lightmap);
            if (property == Lightmaps.Place) return new(LightmapPlace);
            if (property == Lightmaps.IsUsed) return new(Vector4.One);
        }
        if (Look.Block is { } block && block.TryGet(property, out var value)) return value;
        if (Look.Material.Values.TryGet(property, out value) || Look.Material.Shader.Defaults.TryGet(property, out value)) return value;
        Shader.Globals.TryGet(property, out value);
        return value;
    }
}
