namespace Cinderhold.Engine;

/// <summary>How a movement gains and loses speed. In: it starts slowly; Out: it ends slowly.</summary>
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
    /// <summary>There and back as often as the overshoot says: an even number ends where it began.</summary>
    Flash,
    InFlash, OutFlash, InOutFlash,
}
