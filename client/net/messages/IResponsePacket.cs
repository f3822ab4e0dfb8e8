namespace Communication;

public interface IResponsePacket : ICommunicationPacket
{
    /// <summary>The message.</summary>
    object GetData();

    /// <summary>When it came, in milliseconds of <see cref="Cinderhold.RealTimer"/>.</summary>
    long GetResponseTime();
}
