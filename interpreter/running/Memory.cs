using System.Runtime.CompilerServices;

namespace Cinderhold.Interpreter;

/// <summary>
/// Variables by the object that holds them and the distance into it. That pair is what a script's reference to a
/// variable is made of: the collector may move the object at any time, so no plain address is ever kept.
/// </summary>
internal static class Memory
{
    private sealed class Anything
    {
        public byte First;
    }

    /// <summary>Where an object's own data begins: its first field, the value in a box, the length of an array.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static ref byte DataOf(object holder) => ref Unsafe.As<Anything>(holder).First;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static ref byte At(object holder, nint offset) => ref Unsafe.AddByteOffset(ref Unsafe.As<Anything>(holder).First, offset);

    public static nint OffsetOf(object holder, ref byte variable) => Unsafe.ByteOffset(ref DataOf(holder), ref variable);
}
