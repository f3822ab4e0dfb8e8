/*
 * Looks up the icon, level and lock once at construction and lets each setter change one of them,
 * so a locked skill keeps its icon and level.
 */
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A skill's icon with its level and a lock.</summary>
public class ComSkillSkin(SceneObject viewObj) : BaseScriptView(viewObj)
{
    public readonly SpriteWidget? icon = viewObj.Part<SpriteWidget>("icon", 0);
    public readonly Label? level = viewObj.Part<Label>("level", 1);
    public readonly SceneObject? lockObject = viewObj.Part<SceneObject>("lockObject", 2);

    public void SetIcon(string spriteName) => icon.Show(spriteName);
    public void SetLevel(int number) => level.Show(number);
    public void SetLock(bool locked) => UITools.SetGameActive(lockObject, locked);
}
