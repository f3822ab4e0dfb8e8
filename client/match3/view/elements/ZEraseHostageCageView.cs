using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a cage with several layers.</summary>
public class ZEraseHostageCageView : ZEraseBaseSkeletonView
{
    public SceneObject[] rootLvList = [];

    private int maxLevel;

    public override void InitElement(ZEraseElement element)
    {
        base.InitElement(element);
        if (element is not ZEraseHostageCageElement) return;
        maxLevel = element.MaxLevel;
        for (int i = 0; i < rootLvList.Length; i++) rootLvList[i].SetActive(i < element.CurrentLevel);
    }

    public void RefreshLvRoot(int lv)
    {
        for (int i = int.Min(maxLevel, rootLvList.Length) - 1; i >= int.Max(lv, 0); i--) rootLvList[i].SetActive(false);
    }

    public override void PlayClickAnim()
    {
    }
}
