/*
 * Sends messages through the sealing, framing and opening code of the connection in memory,
 * without a socket, and compares the time with AES-GCM alone. One session plays both ends: the
 * constructor completes its key exchange, then Seal writes frames, a FrameReader puts the pieces
 * together, and Open decrypts the payloads. Run measures single messages first, and Received then
 * measures long streams cut into pieces. The buffers in the fields are shared by all measurements.
 */
using System;
using System.Security.Cryptography;
using Communication;

namespace Cinderhold.Benchmarks;

/// <summary>
/// Measures the frames of the game connection: encrypted, split into pieces like data from a socket, reassembled and decrypted.
/// </summary>
public sealed class Wire : Bench
{
    private const int Messages = 500, Piece = SocketClient.DEFAULT_RECEIVE_SIZE;

    private readonly ClientCryptoSession _session;
    private readonly AesGcm _cipher = new(new byte[EcdhKeyHolder.KeySizeInBytes], AesCrypto.GcmTagSize);
    private readonly byte[] _vector = new byte[AesCrypto.AesIvSize], _tag = new byte[AesCrypto.GcmTagSize];
    /// <summary>
    /// Seal and Open take these by reference and can replace them with larger ones. Keeping them
    /// between messages is what lets the memory per message come to 0.
    /// </summary>
    private byte[] _frame = [], _opened = [];

    public Wire()
    {
        // The session receives its own public key as the server's, so it can open what it has
        // sealed itself.
        var keys = EcdhKeyHolder.Generate();
        _session = new ClientCryptoSession(keys, new Believer());
        _session.ReceiveInterceptor(ServerKeyExchangePacket.Encode(new ServerKeyExchangePacket { PublicKey = keys.GetEncodedPublicKey(), Signature = [1] }));
    }

    public override string About => "sealed messages of the game connection against the bare cipher";

    public override void Run()
    {
        var message = new byte[1024];
        var frames = new FrameReader { Longest = FrameReader.LongestFrame };
        void Ours()
        {
            for (int i = 0; i < Messages; i++)
            {
                int length = _session.Seal(message, ref _frame);
                // The buffer can be longer than the frame, so only the returned length counts.
                frames.Add(_frame.AsSpan(0, length));
                OpenAll(frames);
            }
        }
        var sealedMessage = new byte[message.Length];
        void Bare()
        {
            for (int i = 0; i < Messages; i++)
            {
                // Decrypting writes the same bytes back into the message, so each round starts
                // with equal data.
                _cipher.Encrypt(_vector, message, sealedMessage, _tag);
                _cipher.Decrypt(_vector, sealedMessage, _tag, message);
            }
        }
        // The inverse of the time ratio is the rate: 1.25 times the time of the cipher gives 0.8.
        AtLeast("messages of 1 KB, rate of the bare cipher", 1 / Ratio(Ours, Bare), 0.8);
        AtMost("memory for each", Bytes(Ours) / Messages, 0, " bytes");

        // A message without a body consists of a header of ten bytes.
        AtMost("1,560 small frames in one read, time of one copy", Received(size: 10, count: Piece / 42), 1.25);
        AtMost("one frame of 5 MiB, time of one copy", Received(size: 5 << 20, count: 1), 1.25);
    }

    /// <summary>
    /// Returns the time for receiving such messages, relative to copying their bytes once and decrypting them directly.
    /// </summary>
    private double Received(int size, int count)
    {
        // The length includes what sealing adds to the body. The stream repeats this one frame
        // without gaps.
        int frameLength = _session.Seal(new byte[size], ref _frame);
        var stream = new byte[frameLength * count];
        for (int i = 0; i < count; i++) _frame.AsSpan(0, frameLength).CopyTo(stream.AsSpan(i * frameLength));

        var sealedMessage = new byte[size];
        _cipher.Encrypt(_vector, new byte[size], sealedMessage, _tag);
        return Ratio(() =>
        {
            var frames = new FrameReader { Longest = FrameReader.LongestFrame };
            for (int at = 0; at < stream.Length; at += Piece)
            {
                // The last piece may be shorter: a stream of 10 bytes in pieces of 4 gives 4, 4
                // and 2.
                frames.Add(stream.AsSpan(at, Math.Min(Piece, stream.Length - at)));
                OpenAll(frames);
            }
        }, () =>
        {
            var copy = GC.AllocateUninitializedArray<byte>(stream.Length);
            for (int at = 0; at < stream.Length; at += Piece) stream.AsSpan(at, Math.Min(Piece, stream.Length - at)).CopyTo(copy.AsSpan(at));
            // The slice throws if _opened is shorter than the message, so Open must have handled
            // one of this size before.
            for (int i = 0; i < count; i++) _cipher.Decrypt(_vector, sealedMessage, _tag, _opened.AsSpan(0, size));
        });
    }

    /// <summary>
    /// Takes out all frames that are complete by now. The rest of a split frame comes with a later
    /// piece, so one call may open none or many.
    /// </summary>
    private void OpenAll(FrameReader frames)
    {
        while (frames.TryRead(out var payload)) _session.Open(payload, ref _opened);
        frames.EndPiece();
    }

    private sealed class Believer : ISigner
    {
        /// <summary>
        /// Accepts any signature, so the key exchange succeeds with the single byte that the
        /// constructor passes.
        /// </summary>
        public bool Verify(byte[] data, byte[] sign) => true;
    }
}
