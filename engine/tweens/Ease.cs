namespace Cinderhold.Engine;

/// <summary>How a movement accelerates. In starts slowly, Out ends slowly.</summary>
public enum Ease
{
    Linear,
    InSine, OutSine, InOutSine,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,
    InElastic, OutElastic, InOutElastic,
    InBack, OutBack, InOutBack,
    InBounce, OutBounce, InOutBounce,
    /// <summary>
    /// Moves there and back; the overshoot is the number of moves. With an even number, the movement ends where it began.
    /// </summary>
    Flash,
    InFlash, OutFlash, InOutFlash,
}
