using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Cinderhold;

/// <summary>
/// Sorts lists in a fixed way. The order of equal entries is part of the rules, since it decides which of two segments acts first
/// and draws random numbers first. Another sorting algorithm would change recorded battles.
/// </summary>
public static class OrderedSort
{
    private const int SmallRange = 16;

    public static void Sort<T>(List<T> list, Comparison<T> compare) =>
        Sort(CollectionsMarshal.AsSpan(list), list.Capacity, compare);

    public static void Sort<T>(T[] array, Comparison<T> compare) => Sort(array, array.Length, compare);

    private static void Sort<T>(Span<T> items, int capacity, Comparison<T> compare)
    {
        if (items.Length > 1) SortRange(items, 2 * (BitOperations.Log2((uint)capacity) + 1), compare);
    }

    private static void SortRange<T>(Span<T> items, int levelsLeft, Comparison<T> compare)
    {
        while (items.Length > 1)
        {
            if (items.Length <= SmallRange)
            {
                SortSmall(items, compare);
                return;
            }
            if (levelsLeft-- == 0)
            {
                HeapSort(items, compare);
                return;
            }
            int pivot = Partition(items, compare);
            SortRange(items[(pivot + 1)..], levelsLeft, compare);
            items = items[..pivot];
        }
    }

    private static void SortSmall<T>(Span<T> items, Comparison<T> compare)
    {
        if (items.Length == 2)
        {
            SwapIfGreater(items, 0, 1, compare);
            return;
        }
        if (items.Length == 3)
        {
            SwapIfGreater(items, 0, 1, compare);
            SwapIfGreater(items, 0, 2, compare);
            SwapIfGreater(items, 1, 2, compare);
            return;
        }
        for (int i = 1; i < items.Length; i++)
        {
            T moving = items[i];
            int at = i;
            for (; at > 0 && compare(moving, items[at - 1]) < 0; at--) items[at] = items[at - 1];
            items[at] = moving;
        }
    }

    private static int Partition<T>(Span<T> items, Comparison<T> compare)
    {
        int last = items.Length - 1, middle = last / 2;
        SwapIfGreater(items, 0, middle, compare);
        SwapIfGreater(items, 0, last, compare);
        SwapIfGreater(items, middle, last, compare);

        T pivot = items[middle];
        (items[middle], items[last - 1]) = (items[last - 1], items[middle]);
        int left = 0, right = last - 1;
        while (true)
        {
            while (compare(items[++left], pivot) < 0) { }
            while (compare(pivot, items[--right]) < 0) { }
            if (left >= right) break;
            (items[left], items[right]) = (items[right], items[left]);
        }
        (items[left], items[last - 1]) = (items[last - 1], items[left]);
        return left;
    }

    private static void SwapIfGreater<T>(Span<T> items, int a, int b, Comparison<T> compare)
    {
        if (compare(items[a], items[b]) > 0) (items[a], items[b]) = (items[b], items[a]);
    }

    private static void HeapSort<T>(Span<T> items, Comparison<T> compare)
    {
        for (int i = items.Length / 2; i >= 1; i--) SiftDown(items, i, items.Length, compare);
        for (int i = items.Length; i > 1; i--)
        {
            (items[0], items[i - 1]) = (items[i - 1], items[0]);
            SiftDown(items, 1, i - 1, compare);
        }
    }

    // Indices start at 1 in this method, so that the children of i are 2i and 2i + 1.
    private static void SiftDown<T>(Span<T> items, int i, int count, Comparison<T> compare)
    {
        T sinking = items[i - 1];
        while (i <= count / 2)
        {
            int child = 2 * i;
            if (child < count && compare(items[child - 1], items[child]) < 0) child++;
            if (compare(sinking, items[child - 1]) >= 0) break;
            items[i - 1] = items[child - 1];
            i = child;
        }
        items[i - 1] = sinking;
    }
}
