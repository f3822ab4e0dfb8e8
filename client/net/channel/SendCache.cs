namespace Communication;

/// <summary>A request that may have to be sent again.</summary>
public class SendCache
{
    public object? message;
    public IRequestPacket? msgPacket;

    /// <summary>The first order id is 0, which is also what a request without one carries.</summary>
    internal bool HasOrderId;
}
