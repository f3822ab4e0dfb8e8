/*
 * Checks how packets are framed: requests are written into a shared buffer, replies are cut out of
 * arriving bytes, and bodies are unpacked and turned into messages. A request has a header of 13
 * bytes, a reply one of 15, which Packet builds by hand. Parse returns whether a packet is
 * complete and moves index and count along; its result flag tells apart a packet that is still
 * arriving from a broken one.
 */
using System;
using System.IO;
using System.IO.Compression;
using System.Linq;
using Ashgrove.Protocol.Structure;
using GameBase;
using Xunit;

namespace Cinderhold.Tests.Net.Chat;

public sealed class PacketTests
{
    private readonly PacketParser _parser = new();

    [Fact]
    public void Requests_have_a_header_and_share_a_buffer()
    {
        var requests = new SendPacketParser();
        Assert.Equal("BAFC0006A400000000000000" + "02ABCD", Hex(requests.Serialize(1700, [0xAB, 0xCD, 0xEF], 2, out int size), size));
        requests.Serialize(1, new byte[600], 600, out size);
        Assert.Equal((613, 613), (size, requests.BUFFER_LENGTH));
        // Filled with ones so that leftovers would show: the next request takes 13 + 10 = 23
        // bytes, and all behind it must be zero, though the buffer keeps its 613.
        Array.Fill(requests.buffer, (byte)1);
        var buffer = requests.Serialize(1, new byte[10], 10, out size);
        Assert.Equal((23, 613), (size, buffer.Length));
        Assert.All(buffer[23..], b => Assert.Equal(0, b));
    }

    [Theory]
    [InlineData(14, 0, false)]
    [InlineData(15, 0, true)]
    [InlineData(54, 40, false)]
    [InlineData(55, 40, true)]
    public void A_packet_comes_when_it_is_whole(int arrived, int length, bool isWhole)
    {
        // The array holds the whole packet, but count says how much of it has arrived. Too little
        // is no failure, so result stays true.
        int index = 0, count = arrived;
        bool result = true;
        Assert.Equal(isWhole, _parser.Parse(Packet(99, -3, new byte[length]), ref index, ref count, ref result));
        Assert.True(result);
        if (isWhole) Assert.Equal((99, -3, length, arrived, 0),
            (_parser.GetPacket()._PacketCmdID, _parser.GetPacket()._Status, _parser.GetPacket().data.Length, index, count));
    }

    [Fact]
    public void A_header_waits_for_its_body()
    {
        // These 40 bytes are the header's 15 and the start of a body of 100. The next call brings
        // no header, so command 7 must come from the one the parser kept.
        int index = 0, count = 40;
        bool result = true;
        Assert.False(_parser.Parse(Packet(7, 0, new byte[100]), ref index, ref count, ref result));
        (index, count) = (0, 100);
        Assert.True(_parser.Parse(Enumerable.Repeat((byte)9, 100).ToArray(), ref index, ref count, ref result));
        Assert.Equal((7, 9), (_parser.GetPacket()._PacketCmdID, _parser.GetPacket().data[99]));

        var broken = Packet(7, 0, []);
        // The length fills the header's last four bytes. With FF in all of them it is refused, and
        // the header is dropped rather than kept for the next call.
        broken.AsSpan(11, 4).Fill(0xFF);
        (index, count) = (0, 15);
        Assert.False(_parser.Parse(broken, ref index, ref count, ref result));
        Assert.False(result);
        Assert.False(_parser.GetPacket().hasHeader);
    }

    [Theory]
    [InlineData(CompressionLevel.SmallestSize, "abc")]
    [InlineData(CompressionLevel.Optimal, "abc")]
    [InlineData(CompressionLevel.Fastest, null)] // its mark is another one: the body stays
    public void Packed_bodies_are_unpacked(CompressionLevel level, string? text)
    {
        var packed = new MemoryStream();
        // Disposing writes the end of the packed stream, so ToArray has to come after it.
        using (var zlib = new ZLibStream(packed, level, leaveOpen: true)) zlib.Write("abc"u8);
        var body = DataHelper.Uncompress(packed.ToArray());
        Assert.Equal(text == null ? packed.ToArray() : "abc"u8.ToArray(), body);
        Assert.Equal([0x78], DataHelper.Uncompress([0x78]));
    }

    [Fact]
    public void Messages_travel_in_bodies()
    {
        var sent = new ProtoParser();
        sent.Serialize(new ChatInfo { Message = new string('x', 500) }, out _);
        Assert.ThrowsAny<Exception>(() => sent.Serialize(new ChatInfo { FromName = "Bo", ServerParam = { null! } }, out _)); // nothing of it is left
        var bytes = sent.Serialize(new SearchFriends("Ada"), out int size);
        var read = new SearchFriends();
        // The returned array can be longer than the message, so it is cut to size first.
        NetObjDecoder.Instance.DeSerialize(bytes[..size], read);
        Assert.Equal("Ada", read.Name);
    }

    /// <summary>
    /// Numbers go high byte first. Only the low 16 bits of the length are written, so a body must
    /// stay below 65536 bytes.
    /// </summary>
    private static byte[] Packet(short command, short status, byte[] body) =>
        [0xBA, 0xFC, 0, (byte)(command >> 8), (byte)command, (byte)(status >> 8), (byte)status, 0, 0, 0, 0, 0,
            0, (byte)(body.Length >> 8), (byte)body.Length, .. body];

    private static string Hex(byte[] bytes, int count) => Convert.ToHexString(bytes, 0, count);
}
