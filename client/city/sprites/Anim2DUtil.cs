namespace Cinderhold;

public static class Anim2DUtil
{
    /// <summary>Returns the nearest of the eight directions of a 2D figure for an angle in degrees. The angle 0 is direction 2.</summary>
    public static int GetStateIndex(float angle)
    {
        if (angle < 0) angle = angle % 360 + 360;
        return (int)((angle + 22.5f + 90) / 45) % 8;
    }
}
