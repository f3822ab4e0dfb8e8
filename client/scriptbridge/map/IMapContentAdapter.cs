/*
 * Passes viewport changes and clearing from the native map to a script object. Both calls drop the
 * result, so native code gets no sign of whether the script handled them, and no other loading
 * happens here.
 */
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>Adaptor for script classes that load the map's content as the viewport moves.</summary>
public class IMapContentAdapter() : AdaptorFactory<IMapContent, IMapContentAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IMapContent
    {
        private ForwardedMember mUpdateViewport = new("UpdateViewport"), mClear = new("Clear");

        public void UpdateViewport(RectInt viewport, float distance, int lod) => mUpdateViewport.Call(instance, viewport, distance, lod);
        public void Clear() => mClear.Call(instance);
    }
}
