using System.Runtime.InteropServices;

namespace Cinderhold.Interpreter;

/// <summary>An instruction of a decoded method. The operands are mostly byte offsets in the method's frame.</summary>
[StructLayout(LayoutKind.Explicit, Size = 16)]
internal struct Instruction
{
    [FieldOffset(0)] public Op Op;
    [FieldOffset(4)] public uint A;
    [FieldOffset(8)] public uint B;
    [FieldOffset(12)] public uint C;

    /// <summary>The constant of a Const instruction, stored in place of B and C.</summary>
    [FieldOffset(8)] public long Constant;
}
