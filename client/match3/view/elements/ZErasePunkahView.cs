namespace Cinderhold;

/// <summary>Displays a fan with a different look for each level.</summary>
public class ZErasePunkahView : ZEraseLevelsView
{
    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (element is not ZErasePunkahElement) return;
        maxLevel = element.MaxLevel;
        RefreshLvRoot(element.CurrentLevel);
    }

    public override void RefreshLvRoot(int lv) => ShowOnly(lv);
}
