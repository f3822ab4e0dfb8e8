using System;
using System.Collections;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Delayed calls for any component.</summary>
public static class BehaviourExt
{
    /// <summary>Calls back after some seconds of game time; with 0, in the next frame.</summary>
    public static Routine? Delay(this Component owner, float time, Action? callback)
    {
        if (callback == null || !owner.SceneObject.ActiveSelf) return null;
        return owner.StartRoutine(time != 0 ? DoDelay(time, callback) : DoDelay0(callback));
    }

    public static void StopRoutine(this Component owner, Routine? routine) => owner.StopRoutine(routine);

    /// <summary>
    /// Plays a clip of an object and calls back at its end. When there is no such clip, calls back at once and returns false.
    /// </summary>
    public static bool PlayObjectAnimation(this Component? owner, SceneObject? go, string name, Action? callback)
    {
        if (go == null || owner == null) return false;
        if (go.GetComponent<ClipPlayer>() is { } player && player.GetClip(name) is { } clip)
        {
            player.Play(name);
            if (owner.SceneObject.ActiveInHierarchy) owner.StartRoutine(DoDelay(clip.Length, callback));
            return true;
        }

        callback?.Invoke();
        return false;
    }

    /// <summary>Shows or hides a direct child after a delay.</summary>
    public static void DelaySetChildVisibleByName(this Component owner, float delay, SceneObject? go, string childName, bool vis) =>
        owner.Delay(delay, () =>
        {
            if (go == null) return;
            foreach (var child in go.Transform.Children)
            {
                if (child.Name != childName) continue;
                child.SceneObject.SetActive(vis);
                return;
            }
        });

    private static IEnumerator DoDelay(float time, Action? callback)
    {
        yield return new WaitSeconds(time);
        callback?.Invoke();
    }

    private static IEnumerator DoDelay0(Action? callback)
    {
        yield return null;
        callback?.Invoke();
    }
}
