using System;
using System.Threading.Tasks;

namespace Cinderhold.Services;

/// <summary>One of the servers that the game uses.</summary>
public interface IService : IAsyncDisposable
{
    /// <summary>Starts listening on a free port of this machine, and adds its addresses to the game's settings.</summary>
    Task Start(ServiceSettings settings);
}
