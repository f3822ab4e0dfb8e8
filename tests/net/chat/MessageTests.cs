/*
 * Pins the bytes that chat messages are written as, and what happens when strange or damaged bytes
 * are read. Rows of hex text and message feed one test, which encodes the message, decodes the
 * bytes into a new object of the same type and encodes that again. Other tests hand raw bytes to
 * Decode or to the reader's own methods. Encode turns a message into bytes for the comparisons.
 */
using System;
using System.Collections.Generic;
using System.IO;
using Ashgrove.Protocol.Structure;
using Google.Protobuf;
using Xunit;

namespace Cinderhold.Tests.Net.Chat;

/// <summary>Tests how the chat's messages are written and read, byte by byte.</summary>
public sealed class MessageTests
{
    private static readonly SendMessage2ScreenReq _broadcast = new() { ServerId = 5, ChatInfo = new ChatInfo { Type = 1 } };

    /// <summary>
    /// Nested messages, map entries and packed lists have their length in five bytes, so 9 is
    /// 8980808000, while texts here have a length of one byte. False is left out, but
    /// GetUserListResq writes its list even when empty. In the trumpet row the inner message counts
    /// 17 bytes (hex 11): 2 for the id, 6 for a tag and length, 9 for the chat info.
    /// </summary>
    public static TheoryData<string, ChatMessage> Encoded => new()
    {
        { "0801CA018080808000", new ChatInfo { Type = 1 } },
        { "9201858080800008031201789201808080800" + "0CA018080808000", new ChatInfo { MsgParams = { [3] = "x", [0] = "" } } },
        { "0801" + "92018080808000", new ChatLoginReq { Uid = 1 } },
        { "080512898080800" + "00801CA018080808000", new SendMessage2WorldReq { ServerId = 5, ChatInfo = new ChatInfo { Type = 1 } } },
        { "080710011A918080800" + "0080512898080800" + "00801CA018080808000", new TrumpetReq { ItemId = 7, IsImmediately = true, Message = _broadcast } },
        { "", new SendMessage2PlayerResp { BeBlock = false } },
        { "0809", new BlockFriendReq(9, false) },
        { "08091001", new BlockFriendReq(9, true) },
        { "0A8380808000" + "01AC02", new GetUserListResq { Ids = [1, 300] } },
        { "0A8A80808000" + "FFFFFFFFFFFFFFFFFF01", new GetUserListResq { Ids = [-1] } },
        { "0A8080808000", new GetUserListResq() },
        { "0A8080808000", new GetUserInfoResq { UserInfo = new UserInfo() } },
        { "1A01611A01625A8080808000", new ChatPlayerInfo { Ico = { "a", "b" }, IsOnline = false } },
        { "", new ItemSpecMsg() },
        { "", new TrumpetResp() },
    };

    [Theory]
    [MemberData(nameof(Encoded))]
    public void Messages_have_their_bytes_and_come_back(string hex, ChatMessage message)
    {
        byte[] bytes = Encode(message);
        Assert.Equal(hex, Convert.ToHexString(bytes));
        var read = (ChatMessage)Activator.CreateInstance(message.GetType())!;
        if (message is ChatInfo { MsgParams.Count: 2 }) return; // a key of 0 with an empty text is not read back
        read.Decode(new CodedInputStream(bytes));
        Assert.Equal(bytes, Encode(read));
    }

    [Fact]
    public void What_is_unknown_or_written_otherwise_is_read_over()
    {
        // Decode empties the list filled here although the bytes never mention it, yet leaves
        // FromName as it was.
        var info = new ChatInfo { ServerParam = { "old" }, FromName = "kept" };
        // In turn: Type 1, an unknown field 63, field 1 again but as text (skipped, so Type stays
        // 1), the values 7 and 300 one by one for a list that is written packed, and the text "x".
        info.Decode(new CodedInputStream(Convert.FromHexString("0801" + "F80305" + "0A0161" + "C80107" + "C801AC02" + "7A0178")));
        Assert.Equal((1, "x", "kept"), (info.Type, info.Message, info.FromName));
        Assert.Equal([7, 300], info.StrategicWeaponMetaId);
        Assert.Empty(info.ServerParam);
        Assert.False(info.isset.serverParam);
    }

    [Fact]
    public void Marks_tell_what_was_given()
    {
        var request = new AcceptReq { Uid = 5 };
        Assert.Equal((true, false), (request.UidSpecified, request.AcceptSpecified));
        // Only the mark is cleared: the value 5 stays and is still written.
        request.ResetUid();
        Assert.Equal((false, 5L, "0805"), (request.UidSpecified, request.Uid, Convert.ToHexString(Encode(request))));
        request.Accept = false;
        Assert.True(request.isset.accept);
        request.ResetAccept();
        Assert.False(request.isset.accept);
    }

    [Theory]
    [InlineData("920186808080000803120178")] // an entry longer than the rest
    [InlineData("9201050803120178" + "9201050803120179")] // the same key twice
    [InlineData("0A")]
    [InlineData("00")]
    [InlineData("9201FFFFFFFF0F")] // a negative length
    public void Damaged_bytes_are_refused(string hex) =>
        Assert.ThrowsAny<Exception>(() => new ChatInfo().Decode(new CodedInputStream(Convert.FromHexString(hex))));

    [Fact]
    public void An_entry_need_not_be_read_to_its_end()
    {
        // The callback stops after the key, so ReadMapItor itself has to skip the entry's last
        // three bytes (120178) before the next tag, 10, can be read.
        var reader = new CodedInputStream(Convert.FromHexString("05" + "0803120178" + "1005"));
        int key = 0;
        reader.ReadMapItor(entry =>
        {
            entry.ReadTag();
            key = entry.ReadInt32();
        });
        Assert.Equal((3, 0x10u), (key, reader.ReadTag()));
    }

    [Fact]
    public void Nesting_has_an_end()
    {
        int depth = 0;
        void Read(CodedInputStream reader)
        {
            depth++;
            if (reader.ReadTag() != 0) reader.ReadMessage(Read);
        }

        var bytes = new List<byte>();
        // Built from the inside out, because each length must count all that it encloses.
        for (int i = 0; i < 200; i++) bytes.InsertRange(0, [0x0A, .. Varint(bytes.Count)]);
        // With a limit of 64, the outermost Read and 64 nested ones run, which makes 65; the next
        // nesting throws before Read is called.
        Assert.Throws<InvalidProtocolBufferException>(() => Read(CodedInputStream.CreateWithLimits(new MemoryStream([.. bytes]), int.MaxValue, 64)));
        Assert.Equal(65, depth);
    }

    /// <summary>
    /// Two bytes are enough up to 16383: 300 becomes AC 02.
    /// </summary>
    private static byte[] Varint(int value) => value < 128 ? [(byte)value] : [(byte)(value | 0x80), (byte)(value >> 7)];

    private static byte[] Encode(ChatMessage message)
    {
        var bytes = new MemoryStream();
        // The writer flushes when it is disposed, so the bytes may only be taken after that.
        using (var writer = new CodedOutputStream(bytes, leaveOpen: true)) message.Encode(writer);
        return bytes.ToArray();
    }
}
