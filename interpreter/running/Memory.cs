using System.Runtime.CompilerServices;

namespace Cinderhold.Interpreter;

/// <summary>
/// Accesses variables by an object and an offset. References in scripts consist of this pair, since the garbage collector may move
/// the object, which would invalidate a pointer.
/// </summary>
internal static class Memory
{
    private sealed class Anything
    {
        public byte First;
    }

    /// <summary>
    /// Returns a reference to the start of an object's data: its first field, the value in a box, or the length of an array.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static ref byte DataOf(object holder) => ref Unsafe.As<Anything>(holder).First;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static ref byte At(object holder, nint offset) => ref Unsafe.AddByteOffset(ref Unsafe.As<Anything>(holder).First, offset);

    public static nint OffsetOf(object holder, ref byte variable) => Unsafe.ByteOffset(ref DataOf(holder), ref variable);
}
