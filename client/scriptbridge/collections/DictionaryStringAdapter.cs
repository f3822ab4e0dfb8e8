using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Script classes that derive from a dictionary of script objects by text. Native code sees a plain one.</summary>
public class DictionaryStringAdapter() : AdaptorFactory<Dictionary<string, ScriptObject>, DictionaryStringAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : Dictionary<string, ScriptObject>, ScriptAdaptorInstance
    {
        public ScriptObject? ScriptObject { get; set; } = instance;
    }
}
