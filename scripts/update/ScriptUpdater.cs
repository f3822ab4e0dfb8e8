using System;
using Cinderhold;

/// <summary>Gives the client access to <see cref="UpdateFacade"/> through an interface that the client knows.</summary>
public sealed class ScriptUpdater : ICommunicationUpdateFacade
{
    ILimitUpdator? IUpdateFacade.AddTimeLimitUpdatorMethod(float interval, Action<object?> updateHandler, object? param) =>
        UpdateFacade.Add(new Updator(interval, false, false, updateHandler, param));

    ILimitUpdator? IUpdateFacade.AddFrameLimitUpdatorMethod(int interval, Action<object?> updateHandler, object? param) =>
        UpdateFacade.Add(new Updator(interval, true, false, updateHandler, param));

    ILimitUpdator? IUpdateFacade.CallOnceMethod(int delayFrames, Action<object?> updateHandler, object? param) =>
        UpdateFacade.Add(new Updator(delayFrames, true, true, updateHandler, param));

    ILimitUpdator? IUpdateFacade.CallOnceMethod(float delayTimes, Action<object?> updateHandler, object? param) =>
        UpdateFacade.Add(new Updator(delayTimes, false, true, updateHandler, param));

    void IUpdateFacade.RemoveLimitUpdatorMethod(ILimitUpdator updator) => UpdateFacade.Remove((Updator)updator);

    public void HandleMessage(object message, long responseTime)
    {
    }
}
