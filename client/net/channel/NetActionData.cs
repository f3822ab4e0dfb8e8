namespace Communication;

/// <summary>A change of the connection's state, queued for the main thread.</summary>
public class NetActionData
{
    public NetActionType Type;

    /// <summary>The error message, if there is one.</summary>
    public string ExtParam = "";
}
