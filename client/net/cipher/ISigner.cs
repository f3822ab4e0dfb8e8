namespace Cinderhold;

/// <summary>Knows whether a signature is the server's.</summary>
public interface ISigner
{
    bool Verify(byte[] data, byte[] sign);
}
