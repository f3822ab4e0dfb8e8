using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;

namespace Cinderhold.Interpreter;

/// <summary>
/// An instruction of a script assembly. The operand is a number, a token, the index of a variable, or the target offset of a
/// branch.
/// </summary>
internal readonly record struct IlInstruction(int Offset, ILOpCode Code, long Operand, int End, int[]? Targets = null)
{
    public int Token => (int)Operand;
}

/// <summary>Splits the bytes of a method into instructions.</summary>
internal static class IlCode
{
    private static readonly Dictionary<ILOpCode, OperandType> _operands = typeof(OpCodes).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Select(f => (OpCode)f.GetValue(null)!).ToDictionary(o => (ILOpCode)(ushort)o.Value, o => o.OperandType);

    public static List<IlInstruction> Read(byte[] bytes)
    {
        var instructions = new List<IlInstruction>();
        for (int at = 0; at < bytes.Length;)
        {
            int start = at;
            var code = (ILOpCode)bytes[at++];
            if (code == (ILOpCode)0xFE) code = (ILOpCode)(0xFE00 | Take(1)[0]);
            if (!_operands.TryGetValue(code, out var kind)) throw new BadImageFormatException($"no instruction {(int)code:X} at {start}");
            long operand = 0;
            int[]? targets = null;
            switch (kind)
            {
                case OperandType.InlineNone: break;
                case OperandType.ShortInlineI: operand = code == ILOpCode.Ldc_i4_s ? (sbyte)Take(1)[0] : Take(1)[0]; break;
                case OperandType.ShortInlineVar: operand = Take(1)[0]; break;
                case OperandType.InlineVar: operand = BinaryPrimitives.ReadUInt16LittleEndian(Take(2)); break;
                case OperandType.ShortInlineBrTarget: operand = (sbyte)Take(1)[0] + at; break;
                case OperandType.InlineBrTarget: operand = (long)BinaryPrimitives.ReadInt32LittleEndian(Take(4)) + at; break;
                case OperandType.ShortInlineR: operand = BinaryPrimitives.ReadInt32LittleEndian(Take(4)); break;
                case OperandType.InlineI8 or OperandType.InlineR: operand = BinaryPrimitives.ReadInt64LittleEndian(Take(8)); break;
                case OperandType.InlineSwitch:
                    int count = BinaryPrimitives.ReadInt32LittleEndian(Take(4));
                    if (count < 0 || count > (bytes.Length - at) / 4) throw new BadImageFormatException($"a switch of {count} at {start}");
                    int end = at + count * 4;
                    targets = new int[count];
                    for (int i = 0; i < count; i++) targets[i] = BinaryPrimitives.ReadInt32LittleEndian(Take(4)) + end;
                    break;
                default: operand = BinaryPrimitives.ReadInt32LittleEndian(Take(4)); break;
            }
            instructions.Add(new IlInstruction(start, code, operand, at, targets));

            ReadOnlySpan<byte> Take(int size)
            {
                if (size > bytes.Length - at) throw new BadImageFormatException("the code ends within an instruction");
                at += size;
                return bytes.AsSpan(at - size, size);
            }
        }
        return instructions;
    }
}
