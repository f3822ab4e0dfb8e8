using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Told once, when a load has ended. The request's asset is there while this runs.</summary>
public delegate void AsyncLoadCallback(IAsyncResourceRequest request);

/// <summary>A load in the background. Set its callback after it was made; disposed, it never calls back.</summary>
public interface IAsyncResourceRequest : IDisposable
{
    /// <summary>The whole path of the resource.</summary>
    string id { get; }
    AsyncLoadCallback? callback { get; set; }
    bool isDone { get; }
    /// <summary>Null after a load that failed.</summary>
    EngineObject? asset { get; }
}
