using System.Runtime.InteropServices;

namespace Cinderhold.Interpreter;

/// <summary>One step of a decoded method: what to do, and where in the frame, in bytes.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
internal struct Instruction
{
    [FieldOffset(0)] public Op Op;
    [FieldOffset(4)] public uint A;
    [FieldOffset(8)] public uint B;
    [FieldOffset(12)] public uint C;

    /// <summary>A constant takes the place of B and C.</summary>
    [FieldOffset(8)] public long Constant;
}
