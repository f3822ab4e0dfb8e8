namespace Communication;

/// <summary>Something that happened to the connection, on its way to the main thread.</summary>
public class NetActionData
{
    public NetActionType Type;

    /// <summary>What went wrong, if something did.</summary>
    public string ExtParam = "";
}
