using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a jar from which each hit takes a cookie.</summary>
public class ZEraseCookieJarView : ZEraseElementView
{
    public SpriteRenderer? Top, Mid, Bottom;
    public ClipPlayer? Anim;

    public override void PlayClickAnim()
    {
        if (Anim != null) Anim.Play("FX_CookieJar_2");
    }

    public void PlayBornCookieAnim()
    {
        if (Anim != null) Anim.Play("FX_CookieJar_1");
    }

    public override void SetSortingOrder(int order)
    {
        if (Top == null || Mid == null || Bottom == null) return;
        Top.SortingOrder = order + 5;
        Mid.SortingOrder = order + 15;
        Bottom.SortingOrder = order;
    }

    public override int GetSortingOrder() => Bottom != null ? Bottom.SortingOrder : 0;
}
