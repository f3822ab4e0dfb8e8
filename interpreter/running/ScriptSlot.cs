using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Cinderhold.Interpreter;

/// <summary>
/// A slot of the evaluation stack. Numbers and small structs are stored in the 16 bytes as in native memory, objects and larger
/// structs in <see cref="Object"/>. A reference to a variable consists of the object that contains the variable and an offset. The
/// slot does not store its type, since the methods that use it know the type.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct ScriptSlot
{
    public object? Object;
    internal SlotBits Bits;

    /// <summary>
    /// Returns the n-th 32-bit word of the value, counted from 1. For a struct of ints, floats and bools this is the n-th field.
    /// </summary>
    [System.Diagnostics.CodeAnalysis.UnscopedRef]
    public ref int Field(int number)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan((uint)(number - 1), 3u, nameof(number));
        return ref Unsafe.Add(ref Unsafe.As<SlotBits, int>(ref Bits), number - 1);
    }
}

/// <summary>The 16 bytes of a slot that contain no objects.</summary>
internal struct SlotBits
{
    public long Low;
    public long High;
}
