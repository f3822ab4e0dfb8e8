namespace Communication;

/// <summary>Converts messages to packets and packets to messages. Returns null for other objects and unknown codes.</summary>
public interface ICommunicationMessageFactory
{
    IRequestPacket? CreateCommunicationMessage(object message, bool withoutOrderId);
    IResponsePacket? CreateCommunicationMessage(byte[] bytes);
}
