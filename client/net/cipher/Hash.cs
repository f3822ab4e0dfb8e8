using System.Security.Cryptography;

namespace Cinderhold;

public static class Hash
{
    public static byte[] Sha256(byte[] data) => SHA256.HashData(data);
}
