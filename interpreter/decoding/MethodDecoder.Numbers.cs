using System;
using System.Reflection.Metadata;

namespace Cinderhold.Interpreter;

// Decodes arithmetic, comparisons and conversions.
internal sealed partial class MethodDecoder
{
    private (Value A, Value B) PopPair()
    {
        Value b = Pop(), a = Pop();
        if (a.Place == Place.Token || b.Place == Place.Token) throw Unexpected(a, "a value");
        if (a.Kind == b.Kind)
            return a.Kind is ValueKind.Address or ValueKind.Struct or ValueKind.HeldStruct ? throw Unexpected(a, "a number or an object") : (a, b);
        var wider = (a.Kind, b.Kind) is (ValueKind.Int or ValueKind.Long, ValueKind.Int or ValueKind.Long) ? LongType
            : (a.Kind, b.Kind) is (ValueKind.Float or ValueKind.Double, ValueKind.Float or ValueKind.Double) ? Types.Native(typeof(double))
            : throw Unexpected(b, a.Type?.FullName ?? "an object");
        return (a.Kind == wider.Kind ? a : FitNumber(a, wider), b.Kind == wider.Kind ? b : FitNumber(b, wider));
    }

    private static ScriptType NumberType(TypeTable types, ValueKind kind) => types.Native(kind switch
    {
        ValueKind.Int => typeof(int),
        ValueKind.Long => typeof(long),
        ValueKind.Float => typeof(float),
        ValueKind.Double => typeof(double),
        _ => throw new BadImageFormatException("a number was expected"),
    });

    private void Arithmetic(ILOpCode code)
    {
        var (a, b) = PopPair();
        var type = NumberType(Types, a.Kind);
        if (a.Kind == ValueKind.Int && b.Place == Place.Number && ImmediateOf(code, (int)b.Number) is var (immediate, number))
        {
            uint source = Read(a);
            Emit(immediate, Result(type), source, (uint)number);
            return;
        }
        if (a.Kind == ValueKind.Long && b.Place == Place.Number && (code is ILOpCode.Add or ILOpCode.Sub) && b.Number is > int.MinValue and <= int.MaxValue)
        {
            uint source = Read(a);
            Emit(Op.AddImmL, Result(type), source, (uint)(int)(code == ILOpCode.Add ? b.Number : -b.Number));
            return;
        }
        int index = code switch
        {
            ILOpCode.Add => 0,
            ILOpCode.Sub => 1,
            ILOpCode.Mul => 2,
            ILOpCode.Div => 3,
            ILOpCode.Div_un => 4,
            ILOpCode.Rem => 5,
            ILOpCode.Rem_un => 6,
            ILOpCode.And => 7,
            ILOpCode.Or => 8,
            _ => 9,
        };
        if (a.Kind is ValueKind.Float or ValueKind.Double)
        {
            index = code switch
            {
                ILOpCode.Add => 0,
                ILOpCode.Sub => 1,
                ILOpCode.Mul => 2,
                ILOpCode.Div =>
                3,
                ILOpCode.Rem => 4,
                _ => throw Unexpected(a, "a whole number")
            };
        }
        var first = a.Kind switch { ValueKind.Int => Op.AddI, ValueKind.Long => Op.AddL, ValueKind.Float => Op.AddF, _ => Op.AddD };
        uint left = Read(a), right = Read(b);
        Emit(first + (uint)index, Result(type), left, right);
    }

    private static (Op, int)? ImmediateOf(ILOpCode code, int number) => code switch
    {
        ILOpCode.Add => (Op.AddImmI, number),
        ILOpCode.Sub => (Op.AddImmI, -number),
        ILOpCode.Mul => (Op.MulImmI, number),
        ILOpCode.And => (Op.AndImmI, number),
        ILOpCode.Div when number is not (0 or -1) => (Op.DivImmI, number),
        ILOpCode.Rem when number is not (0 or -1) => (Op.RemImmI, number),
        _ => null,
    };

    private void Shift(ILOpCode code)
    {
        Value by = PopIndex(), value = Pop();
        if (value.Kind is not (ValueKind.Int or ValueKind.Long)) throw Unexpected(value, "a whole number");
        uint source = Read(value);
        if (value.Kind == ValueKind.Int && by.Place == Place.Number && code != ILOpCode.Shr_un)
        {
            Emit(code == ILOpCode.Shl ? Op.ShlImmI : Op.ShrImmI, Result(IntType), source, (uint)by.Number);
            return;
        }
        uint distance = Read(by);
        var first = value.Kind == ValueKind.Int ? Op.ShlI : Op.ShlL;
        Emit(first + (code == ILOpCode.Shl ? 0u : code == ILOpCode.Shr ? 1u : 2u), Result(NumberType(Types, value.Kind)), source, distance);
    }

    private void CheckedArithmetic(ILOpCode code)
    {
        var (a, b) = PopPair();
        if (a.Kind is not (ValueKind.Int or ValueKind.Long)) throw Unexpected(a, "a whole number");
        uint left = Read(a), right = Read(b);
        Emit(Op.Checked, Result(NumberType(Types, a.Kind)), left, right);
        Emit(Op.Nop, (uint)code, (uint)a.Kind);
    }

    private void Negate(ILOpCode code)
    {
        var value = Pop();
        uint source = Read(value);
        var op = (value.Kind, code) switch
        {
            (ValueKind.Int, ILOpCode.Neg) => Op.NegI,
            (ValueKind.Int, _) => Op.NotI,
            (ValueKind.Long, ILOpCode.Neg) => Op.NegL,
            (ValueKind.Long, _) => Op.NotL,
            (ValueKind.Float, ILOpCode.Neg) => Op.NegF,
            (ValueKind.Double, ILOpCode.Neg) => Op.NegD,
            _ => throw Unexpected(value, "a number"),
        };
        Emit(op, Result(NumberType(Types, value.Kind)), source);
    }

    private void Compare(ILOpCode code)
    {
        var (a, b) = PopPair();
        uint which = code switch { ILOpCode.Ceq => 0, ILOpCode.Clt => 1, ILOpCode.Cgt => 2, ILOpCode.Clt_un => 3, _ => 4 };
        if (a.Kind == ValueKind.Object)
        {
            // Compilers write "is not null" as "cgt.un null".
            if (which is not (0 or 4)) throw Unexpected(a, "a number");
            uint x = Read(a), y = Read(b);
            Emit(which == 0 ? Op.EqR : Op.NeR, Result(IntType), x, y);
            return;
        }
        if (a.Kind == ValueKind.Int && b.Place == Place.Number && which < 3)
        {
            uint source = Read(a);
            Emit(Op.EqImmI + which, Result(IntType), source, (uint)(int)b.Number);
            return;
        }
        var first = a.Kind switch { ValueKind.Int => Op.EqI, ValueKind.Long => Op.EqL, ValueKind.Float => Op.EqF, _ => Op.EqD };
        uint left = Read(a), right = Read(b);
        Emit(first + which, Result(IntType), left, right);
    }

    private void Convert(ILOpCode code)
    {
        var value = Pop();
        if (value.Kind is not (ValueKind.Int or ValueKind.Long or ValueKind.Float or ValueKind.Double)) throw Unexpected(value, "a number");
        var target = Types.Native(code switch
        {
            ILOpCode.Conv_i8 or ILOpCode.Conv_ovf_i8 or ILOpCode.Conv_ovf_i8_un or ILOpCode.Conv_u8
                or ILOpCode.Conv_ovf_u8 or ILOpCode.Conv_ovf_u8_un => typeof(long),
            ILOpCode.Conv_i or ILOpCode.Conv_u or ILOpCode.Conv_ovf_i or ILOpCode.Conv_ovf_u or ILOpCode.Conv_ovf_i_un or ILOpCode.Conv_ovf_u_un =>
                typeof(nint),
            ILOpCode.Conv_r4 => typeof(float),
            ILOpCode.Conv_r8 or ILOpCode.Conv_r_un => typeof(double),
            _ => typeof(int),
        });
        if (IsSameBits(value.Kind, code))
        {
            Push(value.Place == Place.Number ? value with { Kind = target.Kind, Type = target } : Reinterpreted(value, target));
            return;
        }
        if (value is { Place: Place.Number, Kind: ValueKind.Int } && (code is ILOpCode.Conv_i8 or ILOpCode.Conv_u8))
        {
            PushNumber(ValueKind.Long, code == ILOpCode.Conv_i8 ? (int)value.Number : (uint)(int)value.Number);
            return;
        }
        uint source = Read(value);
        EmitConversion(code, value.Kind, Result(target), source);
    }

    // Whether the conversion leaves the bits as they are. An int occupies the lower half of a long.
    private static bool IsSameBits(ValueKind from, ILOpCode code) => (from, code) switch
    {
        (ValueKind.Int or ValueKind.Long, ILOpCode.Conv_i4 or ILOpCode.Conv_u4) => true,
        (ValueKind.Long, ILOpCode.Conv_i8 or ILOpCode.Conv_u8 or ILOpCode.Conv_i or ILOpCode.Conv_u) => true,
        (ValueKind.Float, ILOpCode.Conv_r4) or (ValueKind.Double, ILOpCode.Conv_r8) => true,
        _ => false,
    };

    private Value Reinterpreted(Value value, ScriptType type)
    {
        // The value may be in its temporary slot or still in that of a variable.
        uint home = HomeAt(_stack.Count);
        return value with { Kind = type.Kind, Type = type, Home = home, Slot = value.Slot == value.Home ? home : value.Slot };
    }

    private void EmitConversion(ILOpCode code, ValueKind from, uint to, uint source)
    {
        Op? direct = (from, code) switch
        {
            (ValueKind.Int, ILOpCode.Conv_i1) => Op.IntToI1,
            (ValueKind.Int, ILOpCode.Conv_u1) => Op.IntToU1,
            (ValueKind.Int, ILOpCode.Conv_i2) => Op.IntToI2,
            (ValueKind.Int, ILOpCode.Conv_u2) => Op.IntToU2,
            (ValueKind.Int, ILOpCode.Conv_i8 or ILOpCode.Conv_i) => Op.IntToLong,
            (ValueKind.Int, ILOpCode.Conv_u8 or ILOpCode.Conv_u) => Op.UIntToLong,
            (ValueKind.Int, ILOpCode.Conv_r4) => Op.IntToFloat,
            (ValueKind.Int, ILOpCode.Conv_r8) => Op.IntToDouble,
            (ValueKind.Long, ILOpCode.Conv_r4) => Op.LongToFloat,
            (ValueKind.Long, ILOpCode.Conv_r8) => Op.LongToDouble,
            (ValueKind.Float, ILOpCode.Conv_r8) => Op.FloatToDouble,
            (ValueKind.Double, ILOpCode.Conv_r4) => Op.DoubleToFloat,
            (ValueKind.Float, ILOpCode.Conv_i4) => Op.FloatToInt,
            (ValueKind.Double, ILOpCode.Conv_i4) => Op.DoubleToInt,
            _ => null,
        };
        if (direct is { } op)
        {
            Emit(op, to, source);
            return;
        }
        Emit(Op.Convert, to, source, (uint)code);
        Emit(Op.Nop, (uint)from);
    }
}
