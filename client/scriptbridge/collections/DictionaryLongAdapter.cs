using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Script classes that derive from a dictionary of script objects by long number. Native code sees a plain one.</summary>
public class DictionaryLongAdapter() : AdaptorFactory<Dictionary<long, ScriptObject>, DictionaryLongAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : Dictionary<long, ScriptObject>, ScriptAdaptorInstance
    {
        public ScriptObject? ScriptObject { get; set; } = instance;
    }
}
