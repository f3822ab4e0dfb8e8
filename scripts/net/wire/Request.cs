/// <summary>A message that the game service answers or refuses.</summary>
public abstract class Request(int code) : GameMessage(code)
{
    /// <summary>An empty answer, for the bytes of the real one to be read into.</summary>
    public abstract WireRecord NewAnswer();
}

/// <inheritdoc/>
public abstract class Request<TAnswer>(int code) : Request(code) where TAnswer : WireRecord, new()
{
    public override WireRecord NewAnswer() => new TAnswer();
}
