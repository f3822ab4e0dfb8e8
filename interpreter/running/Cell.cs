namespace Cinderhold.Interpreter;

/// <summary>How a variable lies in memory; the instructions that read and write variables come in this order.</summary>
internal enum Cell : uint
{
    I1,
    U1,
    I2,
    U2,
    I4,
    I8,
    Object,
    Struct,
    HeldStruct,
}
