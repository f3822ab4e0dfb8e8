using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that derive from the component of the mask. No call is forwarded to them.</summary>
public class MaskContextAdpater() : AdaptorFactory<MaskContext, MaskContextAdpater.Adaptor>(script => new Adaptor { ScriptObject = script })
{
    public class Adaptor : MaskContext, ILateAdaptor
    {
        public ScriptObject? ScriptObject { get; set; }

        public void Bind(ScriptType type) => type.CreateInstance(this, script => ScriptObject = script);
    }
}
