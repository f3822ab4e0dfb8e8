using System.Collections.Generic;

namespace Cinderhold;

public static partial class ClientConfig
{
    /// <summary>The tables have been read to their end. What failed on the way stands in <see cref="cacheMetaErrors"/>.</summary>
    public static bool metaParseFinished;

    /// <summary>Faults of the tables that wait to be logged. Lock the list before you touch it.</summary>
    public static readonly List<string> cacheMetaErrors = [];

    public static void addMetaError(string error)
    {
        lock (cacheMetaErrors) cacheMetaErrors.Add(error);
    }
}
