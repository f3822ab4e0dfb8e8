using System.Collections.Generic;
using Cinderhold.SampleHost;

namespace Cinderhold.Sample;

/// <summary>The work that the benchmark measures, in script and native alike.</summary>
public static class Speed
{
    private sealed class Counter
    {
        public int Value;
        public int Step = 1;
    }

    public static int Fib(int n) => n < 2 ? n : Fib(n - 1) + Fib(n - 2);

    public static int Additions(int count)
    {
        int sum = 0;
        for (int i = 0; i < count; i++)
        {
            if ((i & 3) == 0) sum += i;
            else sum += 1;
        }
        return sum;
    }

    public static int Fields(int count)
    {
        var counter = new Counter();
        for (int i = 0; i < count; i++) counter.Value = counter.Value + counter.Step;
        return counter.Value;
    }

    public static int ListAdds(int count)
    {
        var list = new List<int>();
        for (int i = 0; i < count; i++) list.Add(i);
        return list.Count;
    }

    public static int NativeCalls(int count, NativeTarget target)
    {
        int sum = 0;
        for (int i = 0; i < count; i++) sum += target.Next(i);
        return sum;
    }
}
