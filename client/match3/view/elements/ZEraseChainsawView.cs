using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a box with a chainsaw. Each level has its own picture.</summary>
public class ZEraseChainsawView : ZEraseElementView
{
    public SpriteRenderer[] rootLvList = [];

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (element is ZEraseChainsawElement saw) RefreshLvRoot(saw.curLv);
    }

    public void RefreshLvRoot(int lv)
    {
        for (int i = 0; i < rootLvList.Length; i++) rootLvList[i].SceneObject.SetActive(i == lv - 1);
    }

    public override void SetSortingOrder(int order)
    {
        foreach (var picture in rootLvList) picture.SortingOrder = order;
    }

    public override int GetSortingOrder() => rootLvList is [var first, ..] ? first.SortingOrder : 0;
}
