using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What clips of the story call.</summary>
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

    /// <summary>Plays the state without a name, whatever is asked for.</summary>
    public void PlayAnim(string clipName)
    {
        if (_anim != null) _anim.Play("");
    }

    public void ShowDialog(int groupId, Action callback) => HotFixUtilHelper.InvokeMethod("DialogHelper", "EasyStart", [groupId, callback]);
}
