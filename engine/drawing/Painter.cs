using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Draws what each camera sees, in one order for all kinds of renderers.</summary>
internal static class Painter
{
    public static List<CullingSpheres> CullingSpheres { get; } = [];

    public static void Add(in DrawCall call, int layer, Camera? camera) { }
    public static void DrawNow(Renderer renderer, Material material, int subMesh, int pass) { }
    public static void Draw(Camera camera) { }
}
