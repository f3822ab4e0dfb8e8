using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that describe a product of the store.</summary>
public class IPlatformPayProductAdapter() : AdaptorFactory<IPlatformPayProduct, IPlatformPayProductAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IPlatformPayProduct
    {
        private ForwardedMember
            mIdGet = new("get_id") { IsOwn = true, IsOpen = true },
            mIsSubscriptionGet = new("get_isSubscription") { IsOwn = true, IsOpen = true };

        public string id => mIdGet.Ask(instance, out string id) ? id : "";
        public bool isSubscription => mIsSubscriptionGet.Ask(instance, out bool isSubscription) && isSubscription;
    }
}
