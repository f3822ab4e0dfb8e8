using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>One draw call to the device: a submesh, or a range of the uploaded quads.</summary>
public struct DrawCall
{
    public DrawLook Look;
    public int Pass;

    /// <summary>The mesh; null for quads.</summary>
    public Mesh? Mesh;
    public int SubMesh;
    public int FirstQuad, QuadCount;

    public Matrix4x4 ObjectToWorld;
    /// <summary>The matrices of the instances, if the mesh is drawn several times.</summary>
    public ReadOnlyMemory<Matrix4x4> Instances;

    /// <summary>The baked light of the mesh, if any, with the scale and offset of its texture coordinates.</summary>
    public Texture2D? Lightmap;
    public Vector4 LightmapPlace;

    /// <summary>
    /// Finds the value of a shader property: from the renderer's property block, the material, the shader's defaults or the global
    /// values.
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
