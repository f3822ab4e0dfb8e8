namespace Cinderhold.Engine;

/// <summary>One message on its way: its name, and what it carries.</summary>
public sealed class Message(string type, object? data)
{
    public string Type { get; } = type;
    public object? Data { get; } = data;
}
