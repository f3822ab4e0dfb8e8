using System;
using System.Collections.Generic;
using System.IO;

namespace Cinderhold;

public class AnoUtil
{
    private static readonly byte[] oneByteArray = new byte[1];

    /// <summary>Reads the next byte; -1 at the end of the stream.</summary>
    public static int ReadByteBuffer(Stream stream)
    {
        Array.Clear(oneByteArray);
        return stream.Read(oneByteArray, 0, 1) == 0 ? -1 : oneByteArray[0];
    }

    /// <summary>Removes and returns the last element; the default value when the list is empty.</summary>
    public static T? Pop<T>(List<T> list)
    {
        if (list.Count == 0) return default;
        var last = list[^1];
        list.RemoveAt(list.Count - 1);
        return last;
    }

    public static List<T> Copy<T>(List<T> list) => [.. list];
}
