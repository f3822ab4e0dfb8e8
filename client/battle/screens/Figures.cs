using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Animates the figures that stand above the board in a battle.</summary>
public static class Figures
{
    private const string Topple = "topple";

    /// <summary>Plays the "topple" clip of every figure on a screen. Figures without this clip keep their animation.</summary>
    public static void ToppleTheDead(Component? screen)
    {
        if (screen == null) return;
        foreach (var figure in screen.GetComponentsInChildren<SkeletonUIRenderer>())
            if (figure.Data?.FindClip(Topple) != null && figure.State?.AnimationName(0) != Topple)
                figure.SetAnimation(0, Topple, false);
    }
}
