namespace Cinderhold;

/// <summary>What shows an element.</summary>
public class ZEraseElementView : ZEraseBaseView
{
    public virtual void PlayHitWallAnim(ZDirection dir) { }

    /// <summary>The element has no view any more; this one is kept for another, or destroyed.</summary>
    public virtual void Release(bool cache) { }

    public virtual void SetSortingOrder(int order) { }

    public virtual int GetSortingOrder() => 0;
}
