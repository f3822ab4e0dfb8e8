using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Adaptor for script classes that derive from a dictionary of script objects with int keys. Native code sees an ordinary
/// dictionary.
/// </summary>
public class DictionaryIntAdapter() : AdaptorFactory<Dictionary<int, ScriptObject>, DictionaryIntAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : Dictionary<int, ScriptObject>, ScriptAdaptorInstance
    {
        public ScriptObject? ScriptObject { get; set; } = instance;
    }
}
