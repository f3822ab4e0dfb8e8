using System;

namespace Cinderhold;

public class UPKUtils
{
    /// <summary>
    /// Copies bytes one by one from the first to the last. If the target lies shortly behind the source in the same array, the
    /// bytes in between are repeated.
    /// </summary>
    public static void Copy(byte[]? source, int sourceOffset, byte[]? target, int targetOffset, int count)
    {
        if (source == null || target == null) throw new ArgumentException("expected two arrays, got none for one of them");
        if (sourceOffset < 0 || targetOffset < 0 || count < 0
            || count > source.Length - sourceOffset || count > target.Length - targetOffset)
            throw new ArgumentException($"{count} bytes from {sourceOffset} of {source.Length} do not fit at {targetOffset} of {target.Length}");

        for (var i = 0; i < count; i++) target[targetOffset + i] = source[sourceOffset + i];
    }
}
