namespace Cinderhold;

/// <summary>What shows an element.</summary>
public class ZEraseElementView : ZEraseBaseView
{
    public virtual void PlayHitWallAnim(ZDirection dir) { }
}
