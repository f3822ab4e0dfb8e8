using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a zombie.</summary>
public class ZEraseZombieBaseView : ZEraseLeveledFigureView
{
    private const float ShortestPause = 0.8f, LongestPause = 1.2f;
    private const int DefaultOrder = 800, FigureOffset = 2;

    public SortingGroup? sortingGroup;

    protected override string StyleName => "zombie";

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (!IsOwn(element)) return;
        if (sortingGroup != null) sortingGroup.SortingOrder = (SortingOrder >= 1 ? SortingOrder : DefaultOrder) - element.coordinate.y;
        InitShowStyles(element.CurrentLevel);
        Idle();
    }

    /// <summary>Plays a clip. The idle animations continue after a short pause.</summary>
    public override void PlayAnim(string animName, bool isLoop, Action? completeAction = null)
    {
        base.PlayAnim(animName, isLoop, completeAction);
        IdleAfter(EngineRandom.Range(ShortestPause, LongestPause));
    }

    public override void SetSortingOrder(int order)
    {
        if (sortingGroup != null) sortingGroup.SortingOrder = order;
    }

    public override void SetSortingOrder(string layer, int order)
    {
        if (FigureRenderer is { } figure) (figure.SortingLayerName, figure.SortingOrder) = (layer, order + FigureOffset);
    }

    public override int GetSortingOrder() => sortingGroup != null ? sortingGroup.SortingOrder : 0;

    protected virtual bool IsOwn(ZEraseElement element) => element is ZEraseZombieBaseElement;
}
