using System.Numerics;

namespace Cinderhold.Packer;

/// <summary>A drawing as pixels, from the lowest row up, and how it is used as a sprite. All measures are in pixels.</summary>
/// <param name="Scale">Pixels for each unit of the drawing's own size.</param>
/// <param name="Pivot">From the lower left corner.</param>
/// <param name="Border">What a stretched sprite keeps: left, bottom, right, top.</param>
public sealed record Picture(string Name, int Width, int Height, byte[] Pixels, float Scale, Vector2 Pivot, Vector4 Border);
