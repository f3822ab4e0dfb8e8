using System.Numerics;

namespace Cinderhold.Packer;

/// <summary>A rendered drawing, from the lowest row up, with the properties of its sprite. All measures are in pixels.</summary>
/// <param name="Scale">The pixels per unit of the drawing.</param>
/// <param name="Pivot">The pivot, measured from the lower left corner.</param>
/// <param name="Border">The borders that are not stretched: left, bottom, right, top.</param>
public sealed record Picture(string Name, int Width, int Height, byte[] Pixels, float Scale, Vector2 Pivot, Vector4 Border);
