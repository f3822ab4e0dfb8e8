namespace Communication;

/// <summary>A message with the data of its header.</summary>
public interface ICommunicationPacket
{
    string GetMessageSignature();
    int GetMessageCode();
    int GetOrderID();
}
