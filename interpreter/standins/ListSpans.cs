using System.Collections.Generic;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Cinderhold.Interpreter;

/// <summary>What the compiler calls to fill a list from a collection expression, and to spread one.</summary>
internal static class ListSpans
{
    public static void SetCount<T>(List<T> list, int count) => CollectionsMarshal.SetCount(list, count);

    public static SpanStandIn<T> AsSpan<T>(List<T>? list) => list == null ? default : new(Backing<T>.ArrayOf(list), 0, list.Count);

    private static class Backing<T>
    {
        // A stand-in for a span needs the array itself, which no public member gives.
        [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_items")]
        public static extern ref T[] ArrayOf(List<T> list);
    }
}
