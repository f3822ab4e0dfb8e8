using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Starts the animations that the rules have created, each after its delay. Its clock advances in fixed steps, like the clock of
/// the rules.
/// </summary>
public class ZAnimationPlayer : Component, IEraseAnimPlayer
{
    /// <summary>An animation that is waiting, is running or has just ended.</summary>
    public sealed class AnimUnit : IEraseReusableItem
    {
        public float startTime { get; private set; }
        public bool isRunning;
        public IEraseAnim? animation { get; private set; }

        public float playTime => startTime + animation!.delayTime;
        public float endTime => startTime + animation!.delayTime + animation.animTime;

        public void Init(float startTime, IEraseAnim animation, bool isRunning)
        {
            this.startTime = startTime;
            this.animation = animation;
            this.isRunning = isRunning;
        }

        public void Reuse()
        {
            animation = null;
            startTime = 0;
            isRunning = false;
        }
    }

    /// <summary>A callback that is due at a given time.</summary>
    public sealed class DelayCallUnit : IEraseReusableItem
    {
        public float endTime { get; private set; }
        public Action? callback { get; private set; }

        public void Init(float startTime, float duration, Action callback) => (this.callback, endTime) = (callback, startTime + duration);

        public void Reuse() => (callback, endTime) = (null, 0);
    }

    /// <summary>Compensates for rounding errors: a step of 1/50 second has no exact float value.</summary>
    private const float Grace = 0.001f;

    private readonly List<AnimUnit> _animUnits = [];
    private readonly List<DelayCallUnit> _delayCallUnits = [];
    private float _elpasedTime;
    private Action? _onFinish;

    /// <summary>Whether there are animations that are waiting, are running or have just ended. Delayed calls do not count.</summary>
    public bool isRunning => _animUnits.Count > 0;

    public ZAnimationPlayer AddAnim(IEraseAnim? anim)
    {
        if (anim == null) return this;
        var unit = ZErasePool.Instance.Get<AnimUnit>();
        unit.Init(_elpasedTime, anim, false);
        _animUnits.Add(unit);
        return this;
    }

    public ZAnimationPlayer AddAnim(IEraseAnim[]? anims)
    {
        if (anims == null) return this;
        foreach (var anim in anims) AddAnim(anim);
        return this;
    }

    /// <summary>Runs the callback after a delay in seconds; with a delay of 0, before this method returns.</summary>
    public ZAnimationPlayer DelayCall(float delay, Action? action)
    {
        if (delay == 0)
        {
            action?.Invoke();
            return this;
        }
        if (action == null) return this;
        var unit = ZErasePool.Instance.Get<DelayCallUnit>();
        unit.Init(_elpasedTime, delay, action);
        _delayCallUnits.Add(unit);
        return this;
    }

    /// <summary>
    /// Sets the callback that runs when no animation is left. It runs at once if there is none. Only the latest callback is kept.
    /// </summary>
    public ZAnimationPlayer OnAnimationFinish(Action action)
    {
        if (isRunning) _onFinish = action;
        else action();
        return this;
    }

    /// <summary>Removes all animations, delayed calls and the finish callback, and resets the clock.</summary>
    public void ResetAnimPlayerData()
    {
        _onFinish = null;
        _elpasedTime = 0;
        _animUnits.Clear();
        _delayCallUnits.Clear();
    }

    void IEraseAnimPlayer.AddAnim(IEraseAnim? anim) => AddAnim(anim);
    void IEraseAnimPlayer.AddAnim(IEraseAnim[]? anims) => AddAnim(anims);
    void IEraseAnimPlayer.DelayCall(float delay, Action? action) => DelayCall(delay, action);

    protected void OnFixedStep()
    {
        _elpasedTime += Time.FixedDeltaTime;
        PlayAnimations();
        CallDelayed();
    }

    protected void OnObjectDestroyed()
    {
        foreach (var unit in _animUnits)
            if (unit is { isRunning: false, animation: ZTweenAnim waiting })
                waiting.Drop();
    }

    // The loops run backwards, so that an entry added by a callback is not handled before the next step. A callback may also clear
    // the lists.
    private void PlayAnimations()
    {
        if (_animUnits.Count == 0) return;
        float now = _elpasedTime + Grace;
        for (int i = _animUnits.Count - 1; i >= 0; i--)
        {
            if (i >= _animUnits.Count) continue;
            var unit = _animUnits[i];
            if (unit.isRunning && now >= unit.endTime)
            {
                _animUnits.RemoveAt(i);
                ZErasePool.Instance.Put(unit);
            }
            else if (!unit.isRunning && now >= unit.playTime)
            {
                unit.isRunning = true;
                unit.animation!.Play();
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
            if (i >= _delayCallUnits.Count || _delayCallUnits[i].endTime > _elpasedTime + Grace) continue;
            var unit = _delayCallUnits[i];
            _delayCallUnits.RemoveAt(i);
            unit.callback!();
            ZErasePool.Instance.Put(unit);
        }
    }
}
