using System;

namespace Cinderhold;

/// <summary>The first number of a chunk in an <see cref="LZ4Stream"/>.</summary>
[Flags]
public enum ChunkFlags
{
    None = 0,
    Compressed = 1,
    HighCompression = 2,

    /// <summary>Additional passes of compression. They are not used, so these bits must be 0.</summary>
    Passes = 4 + 8 + 16,
}
