using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that derive from a stack of script objects. Native code sees an ordinary stack.</summary>
public class StackAdapter() : AdaptorFactory<Stack<ScriptObject>, StackAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : Stack<ScriptObject>, ScriptAdaptorInstance
    {
        public ScriptObject? ScriptObject { get; set; } = instance;
    }
}
