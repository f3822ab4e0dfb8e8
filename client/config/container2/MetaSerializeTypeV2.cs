namespace Cinderhold;

/// <summary>
/// The types of the second table container. A column has two: the type of its values in memory, and the type in which a text column
/// is stored (0, or 11 to 14 if all its texts are numbers).
/// </summary>
public static class MetaSerializeTypeV2
{
    public const byte STRING = 0;
    public const byte INT = 1;
    public const byte LONG = 2;
    public const byte FLOAT = 3;
    public const byte DOUBLE = 4;
    public const byte STRING_INT = 11;
    public const byte STRING_LONG = 12;
    public const byte STRING_FLOAT = 13;
    public const byte STRING_DOUBLE = 14;
    public const byte STRING_ARRAY = 50;
    public const byte INT_ARRAY = 51;
    public const byte LONG_ARRAY = 52;
    public const byte FLOAT_ARRAY = 53;
    public const byte DOUBLE_ARRAY = 54;
    public const byte NONE = 100;

    /// <summary>The type in which a cell is stored: a text or one of four numeric types; NONE when nothing is stored.</summary>
    internal static byte Stored(byte type, byte saveType) => (type, saveType) switch
    {
        (STRING, STRING) => STRING,
        (STRING, >= STRING_INT and <= STRING_DOUBLE) => (byte)(saveType - 10),
        ( >= INT and <= DOUBLE, _) => type,
        _ => NONE,
    };
}
