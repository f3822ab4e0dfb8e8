namespace Cinderhold;

/// <summary>One side's pair of keys, from which both sides get the same secret.</summary>
public interface IDhKeyHolder
{
    byte[] GetEncodedPublicKey();
    byte[] DeriveSharedSecret(byte[] otherPublicKey);
}
