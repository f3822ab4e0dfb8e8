using System.Linq;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3;

// The restriction of the board to the cells that a tutorial step highlights.
public partial class ZEraseManager
{
    private ZCoordinate[]? _currentGuideElements;
    private SceneObject? _highLightFx;

    /// <param name="elements">The allowed cells; null removes the restriction.</param>
    public void SetGuideElement(ZCoordinate[]? elements)
    {
        _currentGuideElements = elements;
        eraseController?.SetMapGridMask();
    }

    public bool IsGuideElement() => _currentGuideElements != null;

    public bool IsGuidElement(ZCoordinate co) =>
        !SmallPuzzleStoryControl.isMask && (_currentGuideElements is not { Length: > 0 } guide || guide.Contains(co));

    public bool GuideCanTap(ZCoordinate co) => !SmallPuzzleStoryControl.isMask && _currentGuideElements switch
    {
        null or [] => true,
        [var only] => only == co,
        _ => false,
    };

    /// <summary>Whether a swap is allowed. If guide cells are set, only these two can be swapped.</summary>
    public bool GuideCanSwap(ZCoordinate a, ZCoordinate b)
    {
        if (SmallPuzzleStoryControl.isMask) return false;
        if (_currentGuideElements is not { } guide) return true;
        return guide is [var first, var second] && ((first == a && second == b) || (first == b && second == a));
    }

    /// <summary>Shows an effect at a cell instead of the last one, or removes it.</summary>
    public void SetGuideElementHighLight(bool show, string fxName, int x, int y, float rotateZValue, float scale)
    {
        if (show && string.IsNullOrEmpty(fxName)) return;
        if (_highLightFx != null)
        {
            _highLightFx.SetActive(false);
            _highLightFx.Destroy();
            _highLightFx = null;
        }
        if (!show || eraseController == null) return;
        const float seconds = 2;
        eraseController.predefinedAnim.FxWithDuration(fxName, new ZCoordinate(x, y), seconds, 0, fx => _highLightFx = fx,
            null, null, false, false, scale, rotateZValue);
    }

    public void SetGuideElementOrder(int x, int y, int order) => TopViewAt(x, y)?.SetSortingOrder(order);

    public int GetGuideElementOrder(int x, int y) => TopViewAt(x, y)?.GetSortingOrder() ?? 0;

    /// <summary>Returns the view of the top element, or null if the element has its view in another cell.</summary>
    private ZEraseElementView? TopViewAt(int x, int y)
    {
        var co = new ZCoordinate(x, y);
        var top = eraseController?.eraseMap?.GetTopElement(co);
        return top != null && top.coordinate == co && top.view != null ? top.view : null;
    }
}
