/*
 * Calculates one factor for x and y, so that twice the distance from the sprite's pivot to its
 * nearer side spans the given tiles' share of the city's diagonal.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Scales the sprite of an empty foundation to a number of tiles.</summary>
internal static class FoundationScale
{
    public static void Apply(SpriteRenderer? renderer, int tiles)
    {
        if (renderer == null || renderer.Sprite is not { } sprite) return;
        float width = sprite.Rect.Width, pivot = sprite.Pivot.X;
        // A width of 200 with the pivot at 120 gives 80, the distance to the right edge; a pivot
        // at 90 gives 90.
        float halfDiamond = pivot / width > 0.5f ? width - pivot : pivot;
        float cityDiagonal = 2 * CityConst.CityRealWidth * CityConst.halfSqrtTwo;
        float scale = sprite.PixelsPerUnit * cityDiagonal / (2 * halfDiamond) * tiles / CityConst.CityLogicWidth;
        renderer.Transform.LocalScale = new Vector3(scale, scale, 1);
    }
}
