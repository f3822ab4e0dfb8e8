namespace Cinderhold;

/// <summary>The key pair of one side of the connection, from which both sides derive the same secret.</summary>
public interface IDhKeyHolder
{
    byte[] GetEncodedPublicKey();
    byte[] DeriveSharedSecret(byte[] otherPublicKey);
}
