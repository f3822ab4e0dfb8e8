using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Called once when loading has ended. The request's asset is valid during the call.</summary>
public delegate void AsyncLoadCallback(IAsyncResourceRequest request);

/// <summary>
/// An asset that is being loaded in the background. Set the callback after creating the request. A disposed request does not call
/// back.
/// </summary>
public interface IAsyncResourceRequest : IDisposable
{
    /// <summary>The full path of the resource.</summary>
    string id { get; }
    AsyncLoadCallback? callback { get; set; }
    bool isDone { get; }
    /// <summary>The asset; null if loading has failed.</summary>
    EngineObject? asset { get; }
}
