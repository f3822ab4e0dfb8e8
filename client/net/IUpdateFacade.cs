using System;

namespace Cinderhold;

/// <summary>Schedules delayed and repeated calls. The scripts implement it.</summary>
public interface IUpdateFacade
{
    ILimitUpdator? AddTimeLimitUpdatorMethod(float interval, Action<object?> updateHandler, object? param);
    ILimitUpdator? AddFrameLimitUpdatorMethod(int interval, Action<object?> updateHandler, object? param);

    /// <summary>Calls the handler once after some frames, at the earliest in the next frame.</summary>
    ILimitUpdator? CallOnceMethod(int delayFrames, Action<object?> updateHandler, object? param);

    /// <summary>Calls the handler once after some seconds.</summary>
    ILimitUpdator? CallOnceMethod(float delayTimes, Action<object?> updateHandler, object? param);

    void RemoveLimitUpdatorMethod(ILimitUpdator updator);
}
