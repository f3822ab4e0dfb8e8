using System;

namespace Cinderhold;

/// <summary>Calls later or again and again. The scripts provide it.</summary>
public interface IUpdateFacade
{
    ILimitUpdator? AddTimeLimitUpdatorMethod(float interval, Action<object?> updateHandler, object? param);
    ILimitUpdator? AddFrameLimitUpdatorMethod(int interval, Action<object?> updateHandler, object? param);

    /// <summary>Calls once after some frames, never in this one.</summary>
    ILimitUpdator? CallOnceMethod(int delayFrames, Action<object?> updateHandler, object? param);

    /// <summary>Calls once after some seconds.</summary>
    ILimitUpdator? CallOnceMethod(float delayTimes, Action<object?> updateHandler, object? param);

    void RemoveLimitUpdatorMethod(ILimitUpdator updator);
}
