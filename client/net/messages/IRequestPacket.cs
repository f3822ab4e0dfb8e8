namespace Communication;

public interface IRequestPacket : ICommunicationPacket
{
    /// <summary>All that is to be sealed and sent.</summary>
    byte[] GetData();
}
