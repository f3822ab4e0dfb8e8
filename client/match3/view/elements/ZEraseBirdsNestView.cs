namespace Cinderhold;

/// <summary>Displays a nest with several layers.</summary>
public class ZEraseBirdsNestView : ZEraseLevelsView
{
    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (element is not ZEraseBirdsNestElement) return;
        maxLevel = element.MaxLevel;
        ShowStack(element.CurrentLevel);
    }

    public override void RefreshLvRoot(int lv) => HideAbove(lv);
}
