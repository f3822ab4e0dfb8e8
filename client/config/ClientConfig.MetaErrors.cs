using System.Collections.Generic;

namespace Cinderhold;

public static partial class ClientConfig
{
    /// <summary>Whether the tables have been read to their end. Errors are in <see cref="cacheMetaErrors"/>.</summary>
    public static bool metaParseFinished;

    /// <summary>Errors in the tables that have not been logged yet. Lock the list before using it.</summary>
    public static readonly List<string> cacheMetaErrors = [];

    public static void addMetaError(string error)
    {
        lock (cacheMetaErrors) cacheMetaErrors.Add(error);
    }
}
