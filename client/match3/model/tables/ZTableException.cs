using System.IO;

namespace Cinderhold;

/// <summary>Thrown when the text of a table is invalid. Loading stops at this table.</summary>
public sealed class ZTableException(string message) : IOException(message)
{
    /// <summary>Creates the exception. The caller throws it.</summary>
    public static ZTableException ErrorReader(string format, params object[] args) => new(string.Format(format, args));
}
