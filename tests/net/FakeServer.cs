using System;
using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Communication;

namespace Cinderhold.Tests.Net;

/// <summary>A game server that the test controls byte by byte.</summary>
internal sealed class FakeServer : IDisposable
{
    private readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    private readonly RSA _key = RSA.Create(2048);
    private AesCrypto? _crypto;

    public FakeServer() => _listener.Start();

    public Socket Line { get; private set; } = null!;

    public ISigner Signer => new RsaPssSigner(_key);

    /// <summary>Connects a client and reads its first frame.</summary>
    public byte[] Meet(SocketClient client)
    {
        client.TryConnect("127.0.0.1", ((IPEndPoint)_listener.LocalEndpoint).Port);
        Line = _listener.AcceptSocket();
        return Read(73);
    }

    public byte[] Read(int count)
    {
        var bytes = new byte[count];
        new NetworkStream(Line).ReadExactly(bytes);
        return bytes;
    }

    public byte[] KeyFrame(byte[] clientFrame, Func<byte[], byte[]?>? sign = null)
    {
        using var keys = EcdhKeyHolder.Generate();
        _crypto = new AesCrypto(keys.DeriveSharedSecret(clientFrame[8..]));
        var ours = keys.GetEncodedPublicKey();
        return Frame(ServerKeyExchangePacket.Encode(new ServerKeyExchangePacket { PublicKey = ours, Signature = (sign ?? Sign)(ours) }));
    }

    public byte[] Sign(byte[] data) => _key.SignData(data, HashAlgorithmName.SHA256, RSASignaturePadding.Pss);

    public byte[] Seal(byte[] response) => Frame(_crypto!.Encrypt(response));

    /// <summary>Returns the next data from the client, decrypted.</summary>
    public byte[] Open()
    {
        int length = System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(Read(4));
        return _crypto!.Decrypt(Read(length));
    }

    public static byte[] Frame(byte[] payload) => ClientCryptoSession.WrapWithLength(payload);

    public void Dispose()
    {
        Line?.Dispose();
        _listener.Dispose();
    }
}
