namespace Cinderhold;

/// <summary>An entry of an indexed priority queue; whoever derives from it can lie in one.</summary>
public class PriorityQueueNode
{
    public float Priority { get; set; }
    public int QueueIndex { get; internal set; }
}
