using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Script classes that derive from the mask's component; it does all by itself.</summary>
public class MaskContextAdpater() : AdaptorFactory<MaskContext, MaskContextAdpater.Adaptor>(script => new Adaptor { ScriptObject = script })
{
    public class Adaptor : MaskContext, ILateAdaptor
    {
        public ScriptObject? ScriptObject { get; set; }

        public void Bind(ScriptType type) => type.CreateInstance(this, script => ScriptObject = script);
    }
}
