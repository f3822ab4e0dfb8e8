using System;
using System.Collections.Generic;

namespace Cinderhold.Services;

/// <summary>The settings that the services share, and those that they write for the game.</summary>
/// <param name="content">The folder of the packed content.</param>
/// <param name="data">The folder for the services' own data.</param>
public sealed class ServiceSettings(string content, string data)
{
    public string Content => content;
    public string Data => data;

    public KeptPorts Ports { get; init; } = new();
    public TimeProvider Clock { get; init; } = ServiceClock.Instance;

    /// <summary>The time after which a connection without a login is closed.</summary>
    public TimeSpan TimeForLogin { get; init; } = TimeSpan.FromSeconds(10);

    /// <summary>The addresses and keys for the game, by the names that its class Deployment uses.</summary>
    public Dictionary<string, string> ForGame { get; } = [];
}
