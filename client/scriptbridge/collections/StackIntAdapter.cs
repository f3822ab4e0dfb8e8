using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Script classes that derive from a stack of numbers. Native code sees a plain one.</summary>
public class StackIntAdapter() : AdaptorFactory<Stack<int>, StackIntAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : Stack<int>, ScriptAdaptorInstance
    {
        public ScriptObject? ScriptObject { get; set; } = instance;
    }
}
