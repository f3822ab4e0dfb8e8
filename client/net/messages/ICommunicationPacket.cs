namespace Communication;

/// <summary>A message with what its header says.</summary>
public interface ICommunicationPacket
{
    string GetMessageSignature();
    int GetMessageCode();
    int GetOrderID();
}
