using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Receives the events of animation clips in the story.</summary>
public class AnimationEventManager : Component
{
    [Authored] protected Animator? _anim;

    public void PauseEvent()
    {
        if (_anim != null) Tweens.Pause(_anim);
        D.error("*******PauseEvent");
    }

    public void CommonPlayAnim()
    {
    }

    /// <summary>Plays the state with the empty name. The argument is not used.</summary>
    public void PlayAnim(string clipName)
    {
        if (_anim != null) _anim.Play("");
    }

    public void ShowDialog(int groupId, Action callback) => HotFixUtilHelper.InvokeMethod("DialogHelper", "EasyStart", [groupId, callback]);
}
