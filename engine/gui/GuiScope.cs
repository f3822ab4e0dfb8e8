using System;

namespace Cinderhold.Engine;

/// <summary>Ends a group, an area or an overlay at the end of its <c>using</c> block.</summary>
public readonly struct GuiScope(Action end) : IDisposable
{
    public void Dispose() => end();
}
