namespace Communication;

/// <summary>Turns messages into packets and packets into messages. Null where there is nothing to make.</summary>
public interface ICommunicationMessageFactory
{
    IRequestPacket? CreateCommunicationMessage(object message, bool withoutOrderId);
    IResponsePacket? CreateCommunicationMessage(byte[] bytes);
}
