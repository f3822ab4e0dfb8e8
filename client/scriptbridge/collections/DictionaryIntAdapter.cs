using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Script classes that derive from a dictionary of script objects by number. Native code sees a plain one.</summary>
public class DictionaryIntAdapter() : AdaptorFactory<Dictionary<int, ScriptObject>, DictionaryIntAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : Dictionary<int, ScriptObject>, ScriptAdaptorInstance
    {
        public ScriptObject? ScriptObject { get; set; } = instance;
    }
}
