using System;
using System.Collections.Generic;
using System.Threading;

namespace Cinderhold.Services.Game;

/// <summary>A player's session with the server. It lasts across reconnections.</summary>
internal sealed class GameSession : IDisposable
{
    private const int Remembered = 1000;

    // Requests are handled outside the second lock, since the chat may send a player a packet while his own request waits for the
    // chat.
    private readonly Lock _handling = new(), _sync = new();
    private readonly Queue<(ushort Sequence, GameMessage Message)> _said = [];
    private readonly IPacketHandler _chat;
    private GameLine? _line;
    private ushort _sequence;
    private int _orderId = -1;
    private bool _isResumed, _isKnown;
    private DateTime _leftAt;

    /// <param name="heard">The number of the last message that the client has received from an earlier run of the server.</param>
    public GameSession(string id, long player, ushort heard, Func<long, Action<byte[]>, IPacketHandler> chat)
    {
        Id = id;
        Player = player;
        _sequence = heard;
        _chat = chat(player, packet => Send(new GcChatTransMessage { Packet = packet }));
    }

    public string Id { get; }
    public long Player { get; }

    public bool IsAwayFor(TimeSpan time)
    {
        lock (_sync) return _line == null && DateTime.UtcNow - _leftAt >= time;
    }

    /// <summary>Sends a numbered message, and keeps it to send again after a reconnection.</summary>
    public void Send(GameMessage message)
    {
        lock (_sync)
        {
            // 0 means that a response has no number.
            if (++_sequence == 0) _sequence = 1;
            if (_said.Count == Remembered) _said.Dequeue();
            _said.Enqueue((_sequence, message));
            _line?.Send(message, _sequence);
        }
    }

    /// <summary>Resumes the session on this connection, and sends again the messages that the client has missed.</summary>
    public void Enter(GameLine line, ushort heard, long now)
    {
        lock (_sync)
        {
            _line?.Dispose();
            (_line, _isResumed) = (line, false);
            ushort next = heard == ushort.MaxValue ? (ushort)1 : (ushort)(heard + 1);
            bool isComplete = heard == _sequence || _said.TryPeek(out var oldest) && (short)(oldest.Sequence - next) <= 0;
            line.Send(new GcLogin { IsAccepted = true, IsComplete = isComplete, OrderId = _orderId, IsNewSession = !_isKnown, ServerTime = now });
            _isKnown = true;
            foreach (var (sequence, message) in _said)
                if ((short)(sequence - heard) > 0) line.Send(message, sequence);
        }
    }

    public void Leave(GameLine line)
    {
        lock (_sync)
            if (_line == line) (_line, _leftAt) = (null, DateTime.UtcNow);
    }

    public void Receive(GameLine line, int orderId, GameMessage message)
    {
        lock (_handling)
            if (IsNew(line, orderId, message) && message is CgChatTransMessage chat) _chat.Receive(chat.Packet);
    }

    /// <summary>Handles a chat message. The answer goes to the connection that the client has by then.</summary>
    public void Receive(CgSayInChat said, long requestId)
    {
        lock (_handling)
            _chat.Receive(said.Packet, new RepeatedPacket(Id, requestId, refusal =>
            {
                lock (_sync) _line?.Send(new Envelope(said.Code, said.NewAnswer()) { RequestId = requestId, Refusal = refusal });
            }));
    }

    public void Dispose() => _chat.Dispose();

    private bool IsNew(GameLine line, int orderId, GameMessage message)
    {
        lock (_sync)
        {
            if (_line != line) return false;
            if (message is CgResume)
            {
                _isResumed = true;
                return false;
            }
            // Messages that the client sent before it received the answer to its login are ignored, since it sends them again after
            // CgResume.
            if (!_isResumed || _orderId >= 0 && (short)(orderId - _orderId) <= 0) return false;
            _orderId = orderId;
            return true;
        }
    }
}
