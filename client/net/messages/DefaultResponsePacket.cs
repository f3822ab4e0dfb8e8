namespace Communication;

public class DefaultResponsePacket(string messageSignature, int messageCode, int orderId, object data, long time) : IResponsePacket
{
    public string GetMessageSignature() => messageSignature;
    public int GetMessageCode() => messageCode;
    public int GetOrderID() => orderId;
    public object GetData() => data;
    public long GetResponseTime() => time;
}
