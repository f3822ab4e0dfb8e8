using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Cinderhold.Interpreter;

/// <summary>
/// One place of the evaluation stack. Numbers and small native structs lie in the 16 bytes as they lie in native
/// memory; objects and larger structs in <see cref="Object"/>; a reference to a variable is the object that holds the
/// variable and the distance into it. What a slot holds is known from the method that uses it, so it bears no mark.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct ScriptSlot
{
    public object? Object;
    internal SlotBits Bits;

    /// <summary>The n-th 32-bit word of the value, counted from 1: the n-th field of a struct of ints, floats and bools.</summary>
    [System.Diagnostics.CodeAnalysis.UnscopedRef]
    public ref int Field(int number)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)(number - 1), 3u, nameof(number));
        return ref Unsafe.Add(ref Unsafe.As<SlotBits, int>(ref Bits), number - 1);
    }
}

/// <summary>Sixteen bytes without an object in them.</summary>
internal struct SlotBits
{
    public long Low;
    public long High;
}
