namespace Cinderhold;

/// <summary>Verifies signatures of the server.</summary>
public interface ISigner
{
    bool Verify(byte[] data, byte[] sign);
}
