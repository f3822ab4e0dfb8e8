namespace Cinderhold;

public static class Anim2DUtil
{
    /// <summary>Which of a flat figure's eight directions an angle in degrees is nearest to; angle 0 is direction 2.</summary>
    public static int GetStateIndex(float angle)
    {
        if (angle < 0) angle = angle % 360 + 360;
        return (int)((angle + 22.5f + 90) / 45) % 8;
    }
}
