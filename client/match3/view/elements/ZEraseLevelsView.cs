using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows how many hits an obstacle still takes: by an object for each level.</summary>
public abstract class ZEraseLevelsView : ZEraseElementView
{
    /// <summary>From level 1 on.</summary>
    public SceneObject[] rootLvList = [];

    /// <summary>Shakes its body.</summary>
    public ClipPlayer? rootReal;

    protected int maxLevel { get; set; }

    /// <summary>It was hit.</summary>
    public void PlayAttackAnim()
    {
        if (rootReal == null) return;
        rootReal.Stop();
        rootReal.Play();
    }

    /// <summary>Shows the state after a hit.</summary>
    public abstract void RefreshLvRoot(int lv);

    /// <summary>Each level lies on those below it.</summary>
    protected void ShowStack(int level)
    {
        for (int i = 0; i < rootLvList.Length; i++) rootLvList[i].SetActive(i < level);
    }

    protected void HideAbove(int level)
    {
        for (int i = int.Min(maxLevel, rootLvList.Length) - 1; i >= int.Max(level, 0); i--) rootLvList[i].SetActive(false);
    }

    /// <summary>Each level has a look of its own.</summary>
    protected void ShowOnly(int level)
    {
        for (int i = 0; i < rootLvList.Length; i++) rootLvList[i].SetActive(i == level - 1);
    }
}
