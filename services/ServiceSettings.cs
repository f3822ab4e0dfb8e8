using System;
using System.Collections.Generic;

namespace Cinderhold.Services;

/// <summary>What the services share, and what they tell the game.</summary>
/// <param name="content">The content that the packer made.</param>
/// <param name="data">A folder for what the services keep.</param>
public sealed class ServiceSettings(string content, string data)
{
    public string Content => content;
    public string Data => data;

    public KeptPorts Ports { get; init; } = new();
    public TimeProvider Clock { get; init; } = ServiceClock.Instance;

    /// <summary>Addresses and keys by the names that the game's Deployment knows them by.</summary>
    public Dictionary<string, string> ForGame { get; } = [];
}
