namespace Cinderhold.Engine;

/// <summary>A message with its name and its data.</summary>
public sealed class Message(string type, object? data)
{
    public string Type { get; } = type;
    public object? Data { get; } = data;
}
