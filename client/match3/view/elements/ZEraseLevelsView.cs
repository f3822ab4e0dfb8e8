using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays an obstacle with an object for each remaining hit.</summary>
public abstract class ZEraseLevelsView : ZEraseElementView
{
    /// <summary>The objects, beginning with level 1.</summary>
    public SceneObject[] rootLvList = [];

    /// <summary>Plays the shaking of the obstacle.</summary>
    public ClipPlayer? rootReal;

    protected int maxLevel { get; set; }

    /// <summary>Plays the reaction to a hit.</summary>
    public void PlayAttackAnim()
    {
        if (rootReal == null) return;
        rootReal.Stop();
        rootReal.Play();
    }

    /// <summary>Shows the level that remains after a hit.</summary>
    public abstract void RefreshLvRoot(int lv);

    /// <summary>Shows the objects of all levels up to this one.</summary>
    protected void ShowStack(int level)
    {
        for (int i = 0; i < rootLvList.Length; i++) rootLvList[i].SetActive(i < level);
    }

    protected void HideAbove(int level)
    {
        for (int i = int.Min(maxLevel, rootLvList.Length) - 1; i >= int.Max(level, 0); i--) rootLvList[i].SetActive(false);
    }

    /// <summary>Shows only the object of this level.</summary>
    protected void ShowOnly(int level)
    {
        for (int i = 0; i < rootLvList.Length; i++) rootLvList[i].SetActive(i == level - 1);
    }
}
