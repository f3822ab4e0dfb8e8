/*
 * Holds shared positions and colours. UIManager hides some layers by moving them to the invisible
 * positions, 8000 units away, so that their objects stay active.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

public static class UIConst
{
    public static Vector3 UI_LAYER_INVISIBLE_POSITION = new(0, 8000, 5100);
    public static Vector3 UI_LAYER_VISIBLE_POSITION = new(0, 0, 5100);
    public static Vector3 INVISIBLE_POSITION = new(8000, 8000, 0);
    public static Vector3 VISIBLE_POSITION = Vector3.Zero;
    public static Color SELF_COLOR = new Color32(2, 255, 159, 255);
    public static Color FRIEND_COLOR = new Color32(2, 173, 255, 255);
    public static Color ENEMY_COLOR = new Color32(255, 22, 96, 255);
}
