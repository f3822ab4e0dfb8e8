using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Lends lists for passing use; a list comes back empty.</summary>
public static class GameListPool<T>
{
    private static readonly PuzzleObjectPool<List<T>> s_ListPool = new(null, Clear);

    public static List<T> Get() => s_ListPool.Get();

    public static void Release(List<T> toRelease) => s_ListPool.Release(toRelease);

    private static void Clear(List<T> list) => list.Clear();
}
