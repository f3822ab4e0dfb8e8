using Cinderhold.Interpreter;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>Adaptor for script requests to the map's own thread, which runs their Process method.</summary>
public class MapAsynRequestAdapter() : AdaptorFactory<MapAsynRequest, MapAsynRequestAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : MapAsynRequest, ScriptAdaptorInstance
    {
        private ForwardedMember mProcess = new("Process"), mNotify = new("Notify");

        public ScriptObject? ScriptObject => instance;

        public override void Process() => mProcess.Call(instance);
        public override void Notify() => mNotify.Call(instance);
    }
}
