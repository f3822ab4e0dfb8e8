using System;

namespace Cinderhold;

[Flags]
public enum LZ4StreamFlags
{
    None = 0,

    /// <summary>A read returns what the first chunk gives instead of waiting for the next.</summary>
    InteractiveRead = 1,
    HighCompression = 2,

    /// <summary>Closing leaves the inner stream open.</summary>
    IsolateInnerStream = 4,
}
