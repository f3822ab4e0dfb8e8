using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Script objects that lie in a priority queue.</summary>
public class PriorityQueueNodeAdapter() : AdaptorFactory<QueueNode, PriorityQueueNodeAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : QueueNode, ScriptAdaptorInstance
    {
        public ScriptObject? ScriptObject { get; set; } = instance;
    }
}
