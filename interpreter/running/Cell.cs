namespace Cinderhold.Interpreter;

/// <summary>How a variable is stored in memory. The instructions that read and write variables have the same order.</summary>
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
