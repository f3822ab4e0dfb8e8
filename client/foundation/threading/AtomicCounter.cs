using System.Threading;

namespace ZAD.Framework.Threading;

/// <summary>A counter that can be changed from any thread.</summary>
public class AtomicCounter
{
    private long count;

    public long Value
    {
        get => Interlocked.Read(ref count);
        set => Interlocked.Exchange(ref count, value);
    }

    public long Increment() => Interlocked.Increment(ref count);

    public long Add(long value) => Interlocked.Add(ref count, value);

    /// <summary>Sets the counter to 0 and returns its previous value.</summary>
    public long Reset() => Interlocked.Exchange(ref count, 0);
}
