using System;

namespace Cinderhold.Services;

/// <summary>Handles the packets that a player sends to another service. Disposed when the player's session has ended.</summary>
public interface IPacketHandler : IDisposable
{
    void Receive(ReadOnlySpan<byte> packet);
}
