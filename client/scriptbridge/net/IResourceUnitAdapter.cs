using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script objects that are kept for a while for reuse instead of being destroyed.</summary>
public class IResourceUnitAdapter() : AdaptorFactory<IResourceUnit, IResourceUnitAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject instance) : InterfaceAdaptor(instance), IResourceUnit
    {
        private ForwardedMember mIdGet = new("get_id") { IsOwn = true, IsOpen = true };

        public string id => mIdGet.Ask(instance, out string id) ? id : "";

        /// <summary>The value is stored in the native object; the script's property is not read.</summary>
        public bool ImmedDestroy { get; set; }
    }
}
