using System;
using System.Threading.Tasks;

namespace Cinderhold.Services;

/// <summary>One of the servers that the game talks to.</summary>
public interface IService : IAsyncDisposable
{
    /// <summary>Begins to listen, on a free port of this machine, and adds its addresses to the settings that the game reads.</summary>
    Task Start(ServiceSettings settings);
}
