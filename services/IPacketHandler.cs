using System;
using Cinderhold.Services.Game;

namespace Cinderhold.Services;

/// <summary>Handles the packets that a player sends to another service. Disposed when the player's session has ended.</summary>
public interface IPacketHandler : IDisposable
{
    /// <param name="repeated">Given if the client sends the packet again until it is answered.</param>
    void Receive(ReadOnlySpan<byte> packet, RepeatedPacket? repeated = null);
}
