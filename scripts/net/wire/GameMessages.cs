using System;
using Cinderhold;

/// <summary>Maps the codes of the messages that one side of the game connection can read to their classes.</summary>
public sealed class GameMessages : IGameProtocolFactory
{
    private const int Codes = 256;

    // An array is used because the connection's thread reads it while the main thread adds to it.
    private readonly Func<WireRecord>?[] _bodies = new Func<WireRecord>?[Codes];

    public void Add<T>() where T : GameMessage, new()
    {
        int code = new T().Code;
        if (_bodies[code] is { } other) throw new ArgumentException($"{typeof(T).Name} has the code {code}, as {other().GetType().Name} has");
        _bodies[code] = () => new T();
    }

    public void AddAnswerTo(Request request) => _bodies[request.Code] ??= request.NewAnswer;

    public IGameProtocol? CreateProtocol(int protocolCode) =>
        protocolCode < Codes && _bodies[protocolCode] is { } body ? new Envelope(protocolCode, body()) : null;
}
