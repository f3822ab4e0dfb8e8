using Cinderhold;
using Cinderhold.Engine;

/// <summary>Those that stand over the board.</summary>
public static class Figures
{
    private const string Topple = "topple";

    /// <summary>Figures that have no such clip stay as they are.</summary>
    public static void ToppleTheDead(Component? screen)
    {
        if (screen == null) return;
        foreach (var figure in screen.GetComponentsInChildren<SkeletonUIRenderer>())
            if (figure.Data?.FindClip(Topple) != null && figure.State?.AnimationName(0) != Topple)
                figure.SetAnimation(0, Topple, false);
    }
}
