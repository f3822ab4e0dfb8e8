namespace Cinderhold;

/// <summary>The type of a cell in the table container, stored in the upper three bits of its raw value.</summary>
public static class MetaSerializeType
{
    public const byte STRING = 0;
    public const byte INT = 1;
    public const byte LONG = 2;
    public const byte FLOAT = 3;
    public const byte DOUBLE = 4;
    public const byte NULL = 7;
}
