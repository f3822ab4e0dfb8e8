using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Adaptor for script objects that are put into a priority queue.</summary>
public class PriorityQueueNodeAdapter() : AdaptorFactory<QueueNode, PriorityQueueNodeAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : QueueNode, ScriptAdaptorInstance
    {
        public ScriptObject? ScriptObject { get; set; } = instance;
    }
}
