using System;
using Cinderhold.Engine;
using KilnSDK;

namespace Cinderhold;

/// <summary>Base of the match-3 components.</summary>
public class ZComponentBase : ZBehaviourBase
{
    public SceneObject sceneObject => SceneObject;

    public Transform transform => Transform;

    /// <summary>
    /// Plays a clip of this object and calls back at its end, or at once when there is no such clip. Returns the clip's length in
    /// seconds.
    /// </summary>
    public float PlayAnimation(string name, Action? callback)
    {
        if (SceneObject.GetComponent<ClipPlayer>() is { } player && player.GetClip(name) is { } clip)
        {
            player.Play(name);
            this.Delay(clip.Length, callback);
            return clip.Length;
        }

        callback?.Invoke();
        return 0;
    }
}
