namespace Communication;

public interface IRequestPacket : ICommunicationPacket
{
    /// <summary>Returns the header and the message, ready for encryption.</summary>
    byte[] GetData();
}
