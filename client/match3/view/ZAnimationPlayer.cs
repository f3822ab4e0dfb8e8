using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Plays what the rules hand over, each at its time. Its clock runs in fixed steps, as theirs does.</summary>
public class ZAnimationPlayer : Component, IEraseAnimPlayer
{
    private sealed class AnimUnit : IEraseReusableItem
    {
        public float PlayTime, EndTime;
        public bool IsRunning;
        public IEraseAnim? Animation;

        public void Reuse() => (PlayTime, EndTime, IsRunning, Animation) = (0, 0, false, null);
    }

    private sealed class DelayCallUnit : IEraseReusableItem
    {
        public float EndTime;
        public Action? Callback;

        public void Reuse() => (EndTime, Callback) = (0, null);
    }

    private readonly List<AnimUnit> _animUnits = [];
    private readonly List<DelayCallUnit> _delayCallUnits = [];
    private float _elpasedTime;
    private Action? _onFinish;

    /// <summary>Whether any animation waits, runs or has just ended. Delayed calls do not count.</summary>
    public bool isRunning => _animUnits.Count > 0;

    public void AddAnim(IEraseAnim? anim)
    {
        if (anim == null) return;
        var unit = ZErasePool.Instance.Get<AnimUnit>();
        unit.PlayTime = _elpasedTime + anim.delayTime;
        unit.EndTime = unit.PlayTime + anim.animTime;
        unit.Animation = anim;
        _animUnits.Add(unit);
    }

    public void AddAnim(IEraseAnim[]? anims)
    {
        if (anims == null) return;
        foreach (var anim in anims) AddAnim(anim);
    }

    public void DelayCall(float delay, Action? action)
    {
        if (delay == 0)
        {
            action?.Invoke();
            return;
        }
        if (action == null) return;
        var unit = ZErasePool.Instance.Get<DelayCallUnit>();
        (unit.EndTime, unit.Callback) = (_elpasedTime + delay, action);
        _delayCallUnits.Add(unit);
    }

    /// <summary>Calls back once no animation is left; at once when there is none. A later call takes the place of this one.</summary>
    public void OnAnimationFinish(Action action)
    {
        if (isRunning) _onFinish = action;
        else action();
    }

    /// <summary>Forgets everything that waits.</summary>
    public void ResetAnimPlayerData()
    {
        _onFinish = null;
        _elpasedTime = 0;
        _animUnits.Clear();
        _delayCallUnits.Clear();
    }

    protected void OnFixedStep()
    {
        _elpasedTime += Time.FixedDeltaTime;
        PlayAnimations();
        CallDelayed();
    }

    // Both lists are walked from their end: whatever a callback adds waits for the next step. A callback may also empty them.
    private void PlayAnimations()
    {
        if (_animUnits.Count == 0) return;
        for (int i = _animUnits.Count - 1; i >= 0; i--)
        {
            if (i >= _animUnits.Count) continue;
            var unit = _animUnits[i];
            if (unit.IsRunning && _elpasedTime >= unit.EndTime)
            {
                _animUnits.RemoveAt(i);
                ZErasePool.Instance.Put(unit);
            }
            else if (!unit.IsRunning && _elpasedTime >= unit.PlayTime)
            {
                unit.IsRunning = true;
                unit.Animation!.Play();
            }
        }
        if (_animUnits.Count > 0 || _onFinish is not { } finished) return;
        _onFinish = null;
        finished();
    }

    private void CallDelayed()
    {
        for (int i = _delayCallUnits.Count - 1; i >= 0; i--)
        {
            if (i >= _delayCallUnits.Count || _delayCallUnits[i].EndTime > _elpasedTime) continue;
            var unit = _delayCallUnits[i];
            _delayCallUnits.RemoveAt(i);
            unit.Callback!();
            ZErasePool.Instance.Put(unit);
        }
    }
}
