using System;
using System.Collections;
using System.Collections.Generic;

namespace DavEzez;

/// <summary>Compares values of a type, typed or boxed.</summary>
public interface IComparerCommon<T> : IComparer, IComparer<T>, IEqualityComparer, IEqualityComparer<T>;

/// <summary>The common base of the comparers, with the methods for boxed values and the shared instance.</summary>
public abstract class DefaultComparer<T, DefaultClass> : IComparerCommon<T> where DefaultClass : DefaultComparer<T, DefaultClass>, new()
{
    public static readonly DefaultClass Instance = new();

    protected DefaultComparer()
    {
    }

    public abstract int Compare(T? x, T? y);
    public abstract bool Equals(T? x, T? y);
    public abstract int GetHashCode(T obj);

    /// <summary>Null comes before every other value.</summary>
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
