using System;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Adaptor for script classes that schedule delayed calls and receive messages. A script must implement the members of
/// <see cref="IUpdateFacade"/> explicitly, under the name of that interface.
/// </summary>
public class ICommunicationUpdateFacadeAdapter()
    : AdaptorFactory<ICommunicationUpdateFacade, ICommunicationUpdateFacadeAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), ICommunicationUpdateFacade
    {
        private const string Facade = nameof(Cinderhold) + "." + nameof(IUpdateFacade) + ".";

        private ForwardedMember
            mAddTimeLimitUpdatorMethod = new(Facade + "AddTimeLimitUpdatorMethod"),
            mAddFrameLimitUpdatorMethod = new(Facade + "AddFrameLimitUpdatorMethod"),
            mCallOnceMethodFrames = new(Facade + "CallOnceMethod") { Types = [typeof(int), typeof(Action<object>), typeof(object), typeof(ILimitUpdator)] },
            mCallOnceMethodTimes = new(Facade + "CallOnceMethod") { Types = [typeof(float), typeof(Action<object>), typeof(object), typeof(ILimitUpdator)] },
            mRemoveLimitUpdatorMethod = new(Facade + "RemoveLimitUpdatorMethod"),
            mHandleMessage = new("HandleMessage");

        public ILimitUpdator? AddTimeLimitUpdatorMethod(float interval, Action<object?> updateHandler, object? param) =>
            mAddTimeLimitUpdatorMethod.Ask(instance, interval, updateHandler, param, out ILimitUpdator? updator) ? updator : null;

        public ILimitUpdator? AddFrameLimitUpdatorMethod(int interval, Action<object?> updateHandler, object? param) =>
            mAddFrameLimitUpdatorMethod.Ask(instance, interval, updateHandler, param, out ILimitUpdator? updator) ? updator : null;

        public ILimitUpdator? CallOnceMethod(int delayFrames, Action<object?> updateHandler, object? param) =>
            mCallOnceMethodFrames.Ask(instance, delayFrames, updateHandler, param, out ILimitUpdator? updator) ? updator : null;

        public ILimitUpdator? CallOnceMethod(float delayTimes, Action<object?> updateHandler, object? param) =>
            mCallOnceMethodTimes.Ask(instance, delayTimes, updateHandler, param, out ILimitUpdator? updator) ? updator : null;

        public void RemoveLimitUpdatorMethod(ILimitUpdator updator) => mRemoveLimitUpdatorMethod.Call(instance, updator);

        public void HandleMessage(object message, long responseTime) => mHandleMessage.Call(instance, message, responseTime);
    }
}
