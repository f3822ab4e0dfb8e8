namespace Communication;

public class DefaultRequestPacket(string messageSignature, int messageCode, int orderId, byte[] data, long time) : IRequestPacket
{
    /// <summary>The time of creation, in milliseconds of <see cref="Cinderhold.RealTimer"/>.</summary>
    public long time { get; set; } = time;

    public string GetMessageSignature() => messageSignature;
    public int GetMessageCode() => messageCode;
    public int GetOrderID() => orderId;
    public byte[] GetData() => data;
}
