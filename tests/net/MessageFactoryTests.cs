/*
 * Checks how the message factory turns notes into request packets and bytes into response packets,
 * with Note.Factory as its source of protocols. xUnit builds the class anew for each test case, so
 * order numbers and the last server sequence begin at zero in each. Requests are compared as hex
 * strings, responses by the text and number that could be decoded.
 */
using System;
using System.Linq;
using Communication;
using Xunit;

namespace Cinderhold.Tests.Net;

public sealed class MessageFactoryTests
{
    private readonly DefaultCommunicationMessageFactory _factory = new() { protocolFactory = new Note.Factory() };

    [Fact]
    public void Requests_are_numbered_and_begin_anew_after_65535()
    {
        int Send(bool withoutOrderId) => _factory.CreateCommunicationMessage(new Note(), withoutOrderId)!.GetOrderID();
        // The third request goes without an order ID: it gets 0 and uses up no number, so the
        // fourth gets 2.
        Assert.Equal([0, 1, 0, 2], new[] { false, false, true, false }.Select(Send));
        for (int i = 3; i <= ushort.MaxValue; i++) Assert.Equal(i, Send(false));
        Assert.Equal(0, Send(false));
        // The last request got 0, so the next would get 1 if the reset did nothing.
        _factory.ResetSendSequence();
        Assert.Equal(0, Send(false));
        Assert.Null(_factory.CreateCommunicationMessage("no message", false));
    }

    /// <summary>
    /// The header has ten bytes: four that are zero here, two for the code and four for the body's
    /// length. With "ab" that length is 4, for 0A 02 61 62.
    /// </summary>
    [Theory]
    [InlineData(9, "", "00000000000900000000")]
    [InlineData(9, "ab", "0000000000090000000" + "40A026162")]
    [InlineData(0x1_0203, "", "00000000020300000000")] // only the low half fits
    public void A_request_is_its_header_and_its_body(int code, string text, string bytes) =>
        Assert.Equal(bytes, Convert.ToHexString(_factory.CreateCommunicationMessage(new Note(code) { Text = text }, false)!.GetData()));

    /// <summary>
    /// In the case that breaks off, 1005 has already set the number to 5 when the tag 8080 ends too
    /// early; the fields read until then are kept.
    /// </summary>
    [Theory]
    [InlineData("0000 1234 0009 00000004 0A026162", "ab 0", 0x1234, 0)]
    [InlineData("0001 1234 0009 00000004 0A026162", "ab 0", 0x1234, 0x1234)] // it has a number of the server's
    [InlineData("0000 0000 0009 00000004 0A026162 1005", "ab 0", 0, 0)] // what lies behind is not read
    [InlineData("0000 0000 0009 00000008 0A026162 10058080", "ab 5", 0, 0)] // it breaks off in its third field
    [InlineData("0000 0000 0009 00000005 0A026162", " 0", 0, 0)] // longer than what came
    [InlineData("0000 0000 0009 FFFFFFFF 0A026162", " 0", 0, 0)]
    [InlineData("0100 0000 0009 00000006 0004 0A026162", "ab 0", 0, 0)] // one stored chunk
    [InlineData("0100 0000 0009 0000000A 0002 0A02 0000 0002 6162", "ab 0", 0, 0)] // an empty one between two
    [InlineData("0100 0000 0009 00000007 0504 040A026162", " 0", 0, 0)] // more passes than one
    [InlineData("0100 0000 0009 00000007 01FFFFFF7F 0100", " 0", 0, 0)] // a byte that claims to be 268 million
    [InlineData("0000 0000 0100 00000004 0A026162", null, 0, 0)] // nobody knows it
    [InlineData("0000 0000 0009 000000", null, 0, 0)]
    public void A_response_gives_what_can_be_read_of_it(string bytes, string? expected, int orderId, int serverSequence)
    {
        var packet = _factory.CreateCommunicationMessage(Convert.FromHexString(bytes.Replace(" ", "")));
        // Without a packet this is null, while an unreadable body still gives an empty note, " 0".
        Assert.Equal(expected, packet?.GetData() is Note note ? $"{note.Text} {note.Number}" : null);
        Assert.Equal(orderId, packet?.GetOrderID() ?? 0);
        Assert.Equal(serverSequence, _factory.lastServerSequence);
    }
}
