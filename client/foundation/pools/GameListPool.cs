using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Provides temporary lists, which are cleared when they are returned.</summary>
public static class GameListPool<T>
{
    private static readonly PuzzleObjectPool<List<T>> s_ListPool = new(null, Clear);

    public static List<T> Get() => s_ListPool.Get();

    public static void Release(List<T> toRelease) => s_ListPool.Release(toRelease);

    private static void Clear(List<T> list) => list.Clear();
}
