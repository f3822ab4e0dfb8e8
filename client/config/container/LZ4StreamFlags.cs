using System;

namespace Cinderhold;

[Flags]
public enum LZ4StreamFlags
{
    None = 0,

    /// <summary>Reading returns the data of the first chunk without waiting for the next one.</summary>
    InteractiveRead = 1,
    HighCompression = 2,

    /// <summary>Closing the stream does not close the inner stream.</summary>
    IsolateInnerStream = 4,
}
