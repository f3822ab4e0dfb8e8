using System.Numerics;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>One corner of a quad as the device reads it: position, texture coordinates and color in 24 bytes.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct QuadVertex
{
    // The position and u share one vector, so that one operation interpolates all four along an edge.
    private Vector4 _positionAndU;
    private float _v;
    public Color32 Color;

    public QuadVertex(Vector3 position, Vector2 uv, Color32 color) : this(new Vector4(position, uv.X), uv.Y, color)
    {
    }

    private QuadVertex(Vector4 positionAndU, float v, Color32 color)
    {
        _positionAndU = positionAndU;
        _v = v;
        Color = color;
    }

    internal static QuadVertex Of(Vector4 positionAndU, float v, Color32 color) => new(positionAndU, v, color);

    public Vector3 Position { readonly get => new(_positionAndU.X, _positionAndU.Y, _positionAndU.Z); set => _positionAndU = new(value, _positionAndU.W); }
    public Vector2 Uv { readonly get => new(_positionAndU.W, _v); set => (_positionAndU.W, _v) = (value.X, value.Y); }
}
