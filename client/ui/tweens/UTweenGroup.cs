/*
 * Drives its listed tweens by copying its own time and direction into them, while each tween
 * computes its value in its own frame update from its own delay and duration.
 */
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Plays several tweens together, at the same progress and in the same direction.</summary>
public class UTweenGroup : UTweener
{
    public List<UTweener> TweenrList = [];

    public void AddTweener(UTweener tweener) => TweenrList.Add(tweener);
    public void Remove(UTweener tweener) => TweenrList.Remove(tweener);
    public void ClearAll() => TweenrList.Clear();

    protected override void OnCreated()
    {
        base.OnCreated();
        // The group starts on creation whatever its play moment is.
        Play();
    }

    protected override void OnUpdate(float percent)
    {
        foreach (var tweener in TweenrList)
        {
            // Missing or inactive tweens are skipped but stay in the list.
            if (tweener == null || !tweener.SceneObject.ActiveInHierarchy) continue;
            tweener.SetTime(m_time);
            tweener.SetBackward(m_bBackward);
        }
    }
}
