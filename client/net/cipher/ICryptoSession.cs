namespace Cinderhold;

/// <summary>Encrypts and decrypts the data of one connection.</summary>
public interface ICryptoSession
{
    /// <summary>Returns the frame to send for a message.</summary>
    byte[] SendInterceptor(byte[] data);

    /// <summary>Returns the message of a received frame, or null if the frame belonged to the key exchange.</summary>
    byte[]? ReceiveInterceptor(byte[] data);
}
