using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The geometry of a mask: the whole picture, stretched to the size of the widget.</summary>
internal static class MaskShape
{
    public static void Fill(Widget widget, List<Vector3> vertices, List<Vector2> uvs, List<Color32> colors)
    {
        var place = widget.drawingDimensions;
        vertices.AddRange([new(place.X, place.Y, 0), new(place.X, place.W, 0), new(place.Z, place.W, 0), new(place.Z, place.Y, 0)]);
        uvs.AddRange([Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX]);
        for (int i = 0; i < 4; i++) colors.Add(widget.color);
    }
}
