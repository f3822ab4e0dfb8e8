using Cinderhold.Engine;

namespace Cinderhold;

// How pieces come onto the board and leave it.
public partial class ZPredefinedAnim
{
    /// <summary>A spawner has made it: it comes in as it falls.</summary>
    public override IEraseAnim? DropGen(ZEraseElement e)
    {
        if (e.view == null && e.currentCell != null && _mapBoard.CreateElement(e) is { } view) view.SetAlpha(0);
        return null;
    }

    public IEraseAnim? Disappear(ZEraseElementView view, float duration) => null;
}
