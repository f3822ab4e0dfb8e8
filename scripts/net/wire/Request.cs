/// <summary>The base of the messages that the game service answers or refuses.</summary>
public abstract class Request(int code) : GameMessage(code)
{
    /// <summary>Creates an empty answer, into which the received data is read.</summary>
    public abstract WireRecord NewAnswer();
}

/// <inheritdoc/>
public abstract class Request<TAnswer>(int code) : Request(code) where TAnswer : WireRecord, new()
{
    public override WireRecord NewAnswer() => new TAnswer();
}
