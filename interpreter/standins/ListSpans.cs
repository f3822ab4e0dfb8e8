using System.Collections.Generic;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Cinderhold.Interpreter;

/// <summary>The methods that the compiler calls to create a list from a collection expression, and to spread a list in one.</summary>
internal static class ListSpans
{
    public static void SetCount<T>(List<T> list, int count) => CollectionsMarshal.SetCount(list, count);

    public static SpanStandIn<T> AsSpan<T>(List<T>? list) => list == null ? default : new(Backing<T>.ArrayOf(list), 0, list.Count);

    private static class Backing<T>
    {
        // The stand-in for a span needs the array of the list, which has no public accessor.
        [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_items")]
        public static extern ref T[] ArrayOf(List<T> list);
    }
}
