namespace Communication;

public interface IResponsePacket : ICommunicationPacket
{
    /// <summary>Returns the message.</summary>
    object GetData();

    /// <summary>Returns the time of receipt, in milliseconds of <see cref="Cinderhold.RealTimer"/>.</summary>
    long GetResponseTime();
}
