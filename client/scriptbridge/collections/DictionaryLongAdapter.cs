using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Adaptor for script classes that derive from a dictionary of script objects with long keys. Native code sees an ordinary
/// dictionary.
/// </summary>
public class DictionaryLongAdapter() : AdaptorFactory<Dictionary<long, ScriptObject>, DictionaryLongAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : Dictionary<long, ScriptObject>, ScriptAdaptorInstance
    {
        public ScriptObject? ScriptObject { get; set; } = instance;
    }
}
