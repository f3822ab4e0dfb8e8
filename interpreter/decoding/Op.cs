namespace Cinderhold.Interpreter;

/// <summary>
/// The instructions of the interpreter. The operands A, B and C are mostly offsets in the frame: the result is written to A, and B
/// and C are read. The last letter names the kind of the values: I int, L long, F float, D double, R object, S struct in the slot,
/// H struct in a holder. "Imm" means that C is a constant.
/// </summary>
internal enum Op : uint
{
    Nop,

    // Assignments.
    Move, MoveR, MoveS, CopyH, MoveAddress,
    MoveI1, MoveU1, MoveI2, MoveU2,
    Const, Null, String,
    Put1, Put2, Put4, FillH, ClearHeld,

    // Arithmetic and conversions.
    AddI, SubI, MulI, DivI, DivUnI, RemI, RemUnI, AndI, OrI, XorI, ShlI, ShrI, ShrUnI, NegI, NotI,
    AddImmI, MulImmI, DivImmI, RemImmI, AndImmI, ShlImmI, ShrImmI,
    AddL, SubL, MulL, DivL, DivUnL, RemL, RemUnL, AndL, OrL, XorL, ShlL, ShrL, ShrUnL, NegL, NotL, AddImmL,
    AddF, SubF, MulF, DivF, RemF, NegF,
    AddD, SubD, MulD, DivD, RemD, NegD,
    IntToI1, IntToU1, IntToI2, IntToU2, IntToLong, UIntToLong, IntToFloat, IntToDouble, LongToFloat, LongToDouble,
    FloatToDouble, DoubleToFloat, FloatToInt, DoubleToInt, Convert,
    Checked,

    // Comparisons. The result is 1 or 0.
    EqI, LtI, GtI, LtUnI, GtUnI, EqImmI, LtImmI, GtImmI,
    EqL, LtL, GtL, LtUnL, GtUnL,
    EqF, LtF, GtF, LtUnF, GtUnF, EqD, LtD, GtD, LtUnD, GtUnD,
    EqR, NeR,

    // Branches. C is the distance to the target in bytes.
    Br, TrueI, FalseI, TrueL, FalseL, TrueR, FalseR,
    BeqI, BneI, BltI, BleI, BgtI, BgeI, BltUnI, BleUnI, BgtUnI, BgeUnI,
    BeqImmI, BneImmI, BltImmI, BleImmI, BgtImmI, BgeImmI,
    BeqL, BneL, BltL, BleL, BgtL, BgeL,
    BeqF, BneF, BltF, BleF, BgtF, BgeF, BnltF, BnleF, BngtF, BngeF,
    BeqD, BneD, BltD, BleD, BgtD, BgeD, BnltD, BnleD, BngtD, BngeD,
    BeqR, BneR,
    Switch,

    // Combined instructions: "if ((a & b) != 0)", "i++ < n" at the end of a loop, "field += a".
    AnyBitImm, NoBitImm, IncBltI, IncBltImmI, AddToField, AddImmToField,

    // Fields of objects. The object is B for reads and A for writes; C is the offset of the field.
    LdI1, LdU1, LdI2, LdU2, LdI4, LdI8, LdR, LdS, LdH,
    St1, St2, St4, St8, StR, StS, StH,

    // Variables through a reference. C is an additional offset.
    RefLdI1, RefLdU1, RefLdI2, RefLdU2, RefLdI4, RefLdI8, RefLdR, RefLdS, RefLdH,
    RefSt1, RefSt2, RefSt4, RefSt8, RefStR, RefStS, RefStH,

    // Static fields. The object that contains them is in the pool.
    PoolLdI1, PoolLdU1, PoolLdI2, PoolLdU2, PoolLdI4, PoolLdI8, PoolLdR, PoolLdS, PoolLdH,
    PoolSt1, PoolSt2, PoolSt4, PoolSt8, PoolStR, PoolStS, PoolStH,

    // References to variables.
    FrameRef, HeldRef, FieldRef, RefFieldRef, PoolRef, HoldRef, CopyRef, ElementRef, ArrayRef, InlineRef, InlineSpan, RefClear,

    // Arrays. For reads the array is B and the index C, for writes A and B.
    Length, TextLength, CharAt,
    ElemI1, ElemU1, ElemI2, ElemU2, ElemI4, ElemI8, ElemR,
    StElem1, StElem2, StElem4, StElem8, StElemR,

    // Types and objects.
    Check, IsInstance, ToNative, ToScript, Box, BoxH, RefBox, Unbox, UnboxH, UnboxRef, NewArray, InitArray,
    NewObject, NewBare, Clone, TypeOf, Shift, MakeDelegate, TypedSequence,

    // Calls. A is the first argument, C the method in the pool.
    Call, CallThis, CallResolved, CallInterface, CallNative, CallNativeOpen, CallDelegate, CallRedirected, InitType,
    Ret, RetValue, RetR, RetS, RetAddress,

    // Exceptions.
    Throw, Finally, EndFinally, EndFilter, Exit,

    // Threads.
    LetPass,
}
