using System;
using System.Collections;
using System.Collections.Generic;

namespace DavEzez;

/// <summary>Orders values and tells equal ones, typed or boxed.</summary>
public interface IComparerCommon<T> : IComparer, IComparer<T>, IEqualityComparer, IEqualityComparer<T>;

/// <summary>Base of the comparers: the boxed forms, and the instance that all share.</summary>
public abstract class DefaultComparer<T, DefaultClass> : IComparerCommon<T> where DefaultClass : DefaultComparer<T, DefaultClass>, new()
{
    public static readonly DefaultClass Instance = new();

    protected DefaultComparer()
    {
    }

    public abstract int Compare(T? x, T? y);
    public abstract bool Equals(T? x, T? y);
    public abstract int GetHashCode(T obj);

    /// <summary>None comes before everything.</summary>
    public int Compare(object? x, object? y)
    {
        if (x == null) return y == null ? 0 : -1;
        return y == null ? 1 : Compare(Typed(x), Typed(y));
    }

    public new bool Equals(object? x, object? y)
    {
        if (ReferenceEquals(x, y)) return true;
        return x != null && y != null && Equals(Typed(x), Typed(y));
    }

    public int GetHashCode(object? obj) => obj == null ? 0 : GetHashCode(Typed(obj));

    private static T Typed(object value) => value is T typed ? typed : throw new ArgumentException("InvalidArgumentForComparison");
}
