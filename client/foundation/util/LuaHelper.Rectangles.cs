/*
 * Places and sizes canvas elements by plain numbers. The overloads for scene objects check the
 * object with Live, which throws when it is missing or destroyed, then cast its transform and hand
 * over to the overload that writes the property.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Helper methods for canvas elements. Other scene objects cause an error.
public static partial class LuaHelper
{
    private const float Keep = -1;

    public static void SetAnchoredPosition(SceneObject sceneObject, float x, float y) =>
        SetAnchoredPosition((RectTransform)Live(sceneObject).Transform, x, y);

    public static void SetAnchoredPosition(RectTransform rect, float x, float y) => rect.AnchoredPosition = new Vector2(x, y);

    public static void AddAnchoredPosition(RectTransform rect, float dx, float dy) => rect.AnchoredPosition += new Vector2(dx, dy);

    /// <summary>The value -1 keeps the present one.</summary>
    public static void SetPivot(RectTransform rect, float x, float y) => rect.Pivot = Changed(rect.Pivot, x, y);

    public static void SetSizeDelta(SceneObject sceneObject, float x, float y) =>
        SetSizeDelta((RectTransform)Live(sceneObject).Transform, x, y);

    /// <summary>The value -1 keeps the present one.</summary>
    public static void SetSizeDelta(RectTransform rect, float x, float y) => rect.SizeDelta = Changed(rect.SizeDelta, x, y);

    /// <summary>
    /// Compares exactly and separately for X and Y: a size of (200, 50) changed with (-1, 80)
    /// becomes (200, 80).
    /// </summary>
    private static Vector2 Changed(Vector2 before, float x, float y) => new(x == Keep ? before.X : x, y == Keep ? before.Y : y);
}
