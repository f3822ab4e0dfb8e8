using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>An end of a worm hole.</summary>
public class ZEraseWormHoleView : ZEraseBaseView
{
    public SceneObject? effectOnce;

    /// <summary>A piece passes.</summary>
    public void PlayEffect()
    {
        if (effectOnce != null) effectOnce.SetActive(true);
    }
}
