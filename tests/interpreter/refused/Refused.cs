using System;
using System.Collections.Generic;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Cinderhold.SampleHost;

namespace Cinderhold.RefusedSample;

[StructLayout(LayoutKind.Explicit)]
public struct Overlay
{
    [FieldOffset(0)] public int Whole;
    [FieldOffset(0)] public float Broken;
}

[InlineArray(4)]
public struct Row
{
    private int _first;
}

[InlineArray(4)]
public struct Column
{
    private int _first;
}

public static class Uses
{
    public static int Started { get; private set; }

    [ModuleInitializer]
    internal static void Start() => Started++;

    public static int ByIndex(int index)
    {
        Row row = default;
        row[index] = 1;
        return row[1];
    }

    public static int BySpan()
    {
        Column column = default;
        ReadOnlySpan<int> span = column;
        column[0] = 1;
        return span[0];
    }
}

public class Place : IEquatable<Place>
{
    public int Width { get; init; }

    public bool Equals(Place? other) => other?.Width == Width;

    public override int GetHashCode() => Width;
}

// A list of places compares these by their widths, a list of houses by their heights.
public sealed class House : Place, IEquatable<House>
{
    public int Height { get; init; }

    public bool Equals(House? other) => other?.Height == Height;
}

public sealed class Judge : IComparer<House>, IComparer<Place>
{
    public int Compare(House? x, House? y) => 0;

    public int Compare(Place? x, Place? y) => 0;
}

public interface IShape : IEquatable<IShape>;

public sealed class Round : IShape
{
    public bool Equals(IShape? other) => other is Round;
}

public sealed class Wolf : Creature, IEquatable<Wolf>
{
    public bool Equals(Wolf? other) => other != null;

    public override bool Equals(object? other) => other is Wolf;

    public override int GetHashCode() => 1;
}

public sealed class Mishap : Exception, IEquatable<Mishap>
{
    public bool Equals(Mishap? other) => other != null;
}
