using System.Collections.Generic;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using Ketch.Interfaces;
using Ketch.Patterns;

namespace Cinderhold;

/// <summary>Adaptor for script mediators.</summary>
public class MediatorAdapter() : AdaptorFactory<Mediator, MediatorAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor : Mediator, ScriptAdaptorInstance
    {
        private readonly ScriptObject? instance;
        private ForwardedMember
            mListNotificationInterests = new("ListNotificationInterests"),
            mListNotificationIgnorWhenInactive = new("ListNotificationIgnorWhenInactive"),
            mUpdateKetchMediatorActive = new("UpdateKetchMediatorActive"),
            mHandleNotification = new("HandleNotification"),
            mOnRegister = new("OnRegister"),
            mOnRemove = new("OnRemove"),
            mMediatorNameGet = new("get_MediatorName") { IsOwn = true },
            mViewComponentGet = new("get_ViewComponent") { IsOwn = true },
            mViewComponentSet = new("set_ViewComponent") { IsOwn = true };

        public Adaptor(ScriptObject? instance = null) => this.instance = instance;

        public ScriptObject? ScriptObject => instance;

        public override string MediatorName => mMediatorNameGet.Ask(instance, out string name) ? name : base.MediatorName;

        public override object? ViewComponent
        {
            get => mViewComponentGet.Ask(instance, out object? view) ? view : base.ViewComponent;
            set { if (!mViewComponentSet.Call(instance, value)) base.ViewComponent = value; }
        }

        public override IList<string> ListNotificationInterests() =>
            mListNotificationInterests.Ask(instance, out List<string> names) ? names : base.ListNotificationInterests();

        public override IList<string> ListNotificationIgnorWhenInactive() =>
            mListNotificationIgnorWhenInactive.Ask(instance, out List<string> names) ? names : base.ListNotificationIgnorWhenInactive();

        public override void UpdateKetchMediatorActive() => mUpdateKetchMediatorActive.Call(instance);

        public override void HandleNotification(INotification notification)
        {
            if (!mHandleNotification.Call(instance, notification) && mHandleNotification.IsMissing)
                Log.Error("HandleNotification notification:" + notification.Name);
        }

        public override void OnRegister() => mOnRegister.Call(instance);
        public override void OnRemove() => mOnRemove.Call(instance);
    }
}
