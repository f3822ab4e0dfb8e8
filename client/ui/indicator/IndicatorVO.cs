using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A request for a waiting indicator.</summary>
public class IndicatorVO
{
    public const string FULL_SCREEN = "FULL_SCREEN";

    /// <summary>The object that the indicator belongs to; it carries the <see cref="IndicatorView"/>.</summary>
    public SceneObject? trigger;

    public INDICATOR_POS POS = INDICATOR_POS.BUTTON;

    /// <summary>Further objects whose input is disabled while the indicator is shown.</summary>
    public SceneObject[] mutexArray = [];

    public bool Mask = true;
    public int Depth = 99;

    /// <summary>The delay in seconds until the mask, the collider and the spinner are activated.</summary>
    public float delay = 0.5f;

    public bool isCollider = true;

    /// <summary>True for an indicator without a spinner.</summary>
    public bool isNet;

    public string content = "";
}
