namespace Cinderhold;

/// <summary>What a connection's bytes pass through on their way out and in.</summary>
public interface ICryptoSession
{
    /// <summary>The bytes to write to the socket for one message.</summary>
    byte[] SendInterceptor(byte[] data);

    /// <summary>The message of one frame; null when the frame was the session's own.</summary>
    byte[]? ReceiveInterceptor(byte[] data);
}
