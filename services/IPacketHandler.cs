using System;

namespace Cinderhold.Services;

/// <summary>Takes the packets that one player sends to another service. Disposed when he is gone for good.</summary>
public interface IPacketHandler : IDisposable
{
    void Receive(ReadOnlySpan<byte> packet);
}
