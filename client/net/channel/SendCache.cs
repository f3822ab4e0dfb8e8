namespace Communication;

/// <summary>A cached request that may have to be sent again.</summary>
public class SendCache
{
    public object? message;
    public IRequestPacket? msgPacket;

    /// <summary>
    /// Whether the request has an order id. The packet alone does not tell, since 0 is both the first order id and the value of
    /// requests without one.
    /// </summary>
    internal bool HasOrderId;
}
