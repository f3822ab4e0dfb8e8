using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Adaptor for script classes that derive from a dictionary of script objects with string keys. Native code sees an ordinary
/// dictionary.
/// </summary>
public class DictionaryStringAdapter() : AdaptorFactory<Dictionary<string, ScriptObject>, DictionaryStringAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : Dictionary<string, ScriptObject>, ScriptAdaptorInstance
    {
        public ScriptObject? ScriptObject { get; set; } = instance;
    }
}
