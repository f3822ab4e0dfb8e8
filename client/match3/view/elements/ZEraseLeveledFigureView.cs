using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a figure with a different look and different animation clips for each level.</summary>
public abstract class ZEraseLeveledFigureView : ZEraseIdlingView
{
    /// <summary>An idle animation: the name of its clip for each level, and its weight in the random selection.</summary>
    [Authored]
    public class AnimProbs
    {
        public List<string> animNames = [];
        public float prob;
    }

    /// <summary>The looks, beginning with level 1.</summary>
    public List<SceneObject> ShowStyles = [];
    public Transform? rootStyles;
    public int SortingOrder;
    public List<string> actionNameClicks = [], actionNameDaijis = [];
    public List<AnimProbs> IdleProbs = [];

    protected abstract string StyleName { get; }

    /// <summary>Shows the look of a level.</summary>
    public void InitShowStyles(int level)
    {
        if (rootStyles is not { } looks) return;
        if (looks.ChildCount == 0)
            for (int i = 0; i < ShowStyles.Count; i++)
            {
                var look = EngineObject.Copy(ShowStyles[i], looks);
                look.Name = StyleName + i;
                (look.Transform.LocalPosition, look.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
            }
        for (int i = 0; i < looks.ChildCount; i++)
        {
            var look = looks.GetChild(i).SceneObject;
            look.SetActive(i == level - 1);
            if (i == level - 1) Figure = look.GetComponentInChildren<Skeleton>(includeInactive: true);
        }
    }

    /// <summary>Plays a clip. The name of an idle animation restarts the random idle animations instead.</summary>
    /// <param name="completeAction">Is not called.</param>
    public virtual void PlayAnim(string animName, bool isLoop, Action? completeAction = null)
    {
        StopIdlePause();
        if (IsRandomAction(animName)) Idle();
        else Play(animName, isLoop);
    }

    public bool IsRandomAction(string name) => IdleProbs.Exists(entry => entry.animNames.Contains(name));

    public override void PlayClickAnim()
    {
        if (NameOf(actionNameClicks) is { Length: > 0 } clip) PlayAnim(clip, false);
    }

    protected override void Idle()
    {
        // The factor of 2 lets the last animation be selected at least every other time.
        if (IdleProbs.Count > 0) PlayIdle(NameOf(Draw(IdleProbs, entry => entry.prob, times: 2).animNames), () => NameOf(actionNameDaijis));
    }

    private string NameOf(List<string> byLevel) => byLevel.ElementAtOrDefault(_element.CurrentLevel - 1) ?? "";
}
