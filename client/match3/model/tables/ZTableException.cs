using System.IO;

namespace Cinderhold;

/// <summary>A table's text is not what the table needs. Loading stops there.</summary>
public sealed class ZTableException(string message) : IOException(message)
{
    /// <summary>Makes the exception; the caller throws it.</summary>
    public static ZTableException ErrorReader(string format, params object[] args) => new(string.Format(format, args));
}
