/*
 * Runs random operations on an IndexedQueue next to a plain list that serves as the model: after
 * each round both must agree on the count, and Dequeue must return a node with the lowest priority
 * in the list. The fixed seed makes a failure repeatable.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public class IndexedQueueTests
{
    [Fact]
    public void The_lowest_comes_first_whatever_changed_meanwhile()
    {
        var random = new Random(7);
        var queue = new IndexedQueue<QueueNode>(4);
        var waiting = new List<QueueNode>();
        for (int round = 0; round < 3000; round++)
        {
            int what = random.Next(6);
            // Half of the rounds add and a third take away, so the queue grows to some hundred
            // nodes, far beyond the 4 given to it.
            if (what < 3 || waiting.Count == 0)
            {
                waiting.Add(new QueueNode());
                queue.Enqueue(waiting[^1], random.Next(50));
            }
            else if (what == 3) queue.UpdatePriority(waiting[random.Next(waiting.Count)], random.Next(50));
            else if (what == 4)
            {
                var gone = waiting[random.Next(waiting.Count)];
                queue.Remove(gone);
                waiting.Remove(gone);
                Assert.False(queue.Contains(gone));
            }
            else
            {
                // With only 50 different priorities ties are common, so the priority is compared
                // and not the node.
                float lowest = waiting.Min(node => node.Priority);
                var first = queue.Dequeue();
                Assert.Equal(lowest, first.Priority);
                waiting.Remove(first);
            }
            Assert.Equal(waiting.Count, queue.Count);
        }
        queue.Clear();
        Assert.DoesNotContain(waiting, queue.Contains);
    }
}
