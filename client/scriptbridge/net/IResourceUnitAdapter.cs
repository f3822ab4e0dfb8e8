using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>What scripts park for a while instead of destroying it.</summary>
public class IResourceUnitAdapter() : AdaptorFactory<IResourceUnit, IResourceUnitAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject instance) : InterfaceAdaptor(instance), IResourceUnit
    {
        private ForwardedMember mIdGet = new("get_id") { IsOwn = true, IsOpen = true };

        public string id => mIdGet.Ask(instance, out string id) ? id : "";

        /// <summary>Kept here; the script is not asked.</summary>
        public bool ImmedDestroy { get; set; }
    }
}
