using System.Numerics;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>One of the four corners of a quad as the device reads it: 24 bytes, already in the world.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct QuadVertex(Vector3 position, Vector2 uv, Color32 color)
{
    public Vector3 Position = position;
    public Vector2 Uv = uv;
    public Color32 Color = color;
}
