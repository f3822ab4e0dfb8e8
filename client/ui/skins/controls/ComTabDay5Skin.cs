/*
 * Extends the tab with a second set of labels and objects for the locked look. Select and Lock
 * work independently: one switches between normal and selected, the other between unlockGo and
 * lockGo. The parts added here must exist in the template, as they are used without a check.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The tab of a day, with a different look while it is locked.</summary>
public class ComTabDay5Skin(SceneObject viewObj) : ComTabSkin(viewObj)
{
    public readonly SceneObject? normalLock = viewObj.Part<SceneObject>("normalLock", 4),
        selectLock = viewObj.Part<SceneObject>("selectLock", 5);
    public readonly Label? normalLockLabel = viewObj.Part<Label>("normalLockLabel", 6),
        selectLockLabel = viewObj.Part<Label>("selectLockLabel", 7);
    public readonly SceneObject? unlockGo = viewObj.Part<SceneObject>("unlockGo", 8), lockGo = viewObj.Part<SceneObject>("lockGo", 9);

    public override string Text
    {
        // One text goes to all four labels, so it is right whichever state is shown next.
        set => base.Text = normalLockLabel!.text = selectLockLabel!.text = value;
    }

    public override bool Select
    {
        set
        {
            base.Select = value;
            // The lock objects follow the selection even while the tab is unlocked, so a later
            // Lock needs no update of them.
            normalLock!.SetActive(!value);
            selectLock!.SetActive(value);
        }
    }

    public bool Lock
    {
        set
        {
            unlockGo!.SetActive(!value);
            lockGo!.SetActive(value);
        }
    }
}
