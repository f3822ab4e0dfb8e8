using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script classes that derive from a queue of script objects. Native code sees an ordinary queue.</summary>
public class QueueAdpater() : AdaptorFactory<Queue<ScriptObject>, QueueAdpater.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : Queue<ScriptObject>, ScriptAdaptorInstance
    {
        public ScriptObject? ScriptObject { get; set; } = instance;
    }
}
