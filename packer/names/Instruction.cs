using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Reflection.Emit;

namespace Cinderhold.Packer;

/// <summary>
/// An instruction of a compiled method. The operand is a token, the number of a variable, or the target offset of a branch.
/// </summary>
public readonly record struct Instruction(int Offset, OpCode Code, int Operand)
{
    private const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<short, OpCode> _codes =
        typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    public static IEnumerable<MethodBase> MethodsOf(Assembly assembly) =>
        assembly.GetTypes().SelectMany(type => type.GetMembers(Declared)).OfType<MethodBase>();

    public static IEnumerable<Instruction> Of(MethodBase method)
    {
        byte[] il = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (int offset = 0, next; offset < il.Length; offset = next)
        {
            var code = _codes[il[offset] == 0xFE ? (short)(0xFE00 | il[offset + 1]) : il[offset]];
            int at = offset + code.Size, size = SizeOf(code.OperandType, il, at);
            int operand = size switch { 1 => il[at], 2 => BitConverter.ToUInt16(il, at), 4 => BitConverter.ToInt32(il, at), _ => 0 };
            next = at + size;
            yield return new Instruction(offset, code, code.OperandType switch
            {
                OperandType.ShortInlineBrTarget => next + (sbyte)operand,
                OperandType.InlineBrTarget => next + operand,
                _ => operand,
            });
        }
    }

    /// <summary>Resolves a token in a method to a field or method.</summary>
    public static MemberInfo MemberOf(int token, MethodBase method) => method.Module.ResolveMember(
        token, method.DeclaringType!.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null)!;

    private static int SizeOf(OperandType operand, byte[] il, int at) => operand switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(il, at),
        _ => 4,
    };
}
