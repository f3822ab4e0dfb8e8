/*
 * Turns every request into a timer of the engine and returns a handle that wraps it. The overloads
 * that count in frames multiply by a fixed length and pass on to those that count in seconds.
 */
using System;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Schedules delayed and repeated calls. In the game the scripts implement this interface.</summary>
public sealed class UpdateCalls : IUpdateFacade
{
    /// <summary>
    /// Seconds per counted frame, whatever the real frame rate is: 30 frames mean 0.3 seconds.
    /// </summary>
    private const float Frame = 0.01f;

    public ILimitUpdator CallOnceMethod(int delayFrames, Action<object?> updateHandler, object? param) =>
        CallOnceMethod(delayFrames * Frame, updateHandler, param);
    public ILimitUpdator CallOnceMethod(float delayTimes, Action<object?> updateHandler, object? param) =>
        new Call(Timers.Start(updateHandler, param, delayTimes));

    public ILimitUpdator AddFrameLimitUpdatorMethod(int interval, Action<object?> updateHandler, object? param) =>
        AddTimeLimitUpdatorMethod(interval * Frame, updateHandler, param);
    /// <summary>
    /// The interval also serves as the first delay, so the handler isn't called at once.
    /// </summary>
    public ILimitUpdator AddTimeLimitUpdatorMethod(float interval, Action<object?> updateHandler, object? param) =>
        new Call(Timers.Start(updateHandler, param, interval, times: 0, interval));

    public void RemoveLimitUpdatorMethod(ILimitUpdator updator) => updator.active = false;

    private sealed class Call(TimerHandle timer) : ILimitUpdator
    {
        public bool active
        {
            get => timer.IsActive;
            set
            {
                // Only false acts, by cancelling the timer; true is ignored and can't revive it.
                if (!value) timer.Cancel();
            }
        }
    }
}
