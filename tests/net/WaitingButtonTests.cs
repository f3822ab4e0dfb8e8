/*
 * Checks that NetWaitBtn lays a cover over its button while a request of its command is open, and
 * removes it once the answer has come. Line stands in for the connection and says whether the
 * request is open; answers are sent through MessageDispatcher. The client is set in the shared
 * ChatSocket.instance, so Dispose has to take it out again.
 */
using System;
using Cinderhold.Engine;
using Cinderhold.Tests.Widgets;
using GameBase;
using Xunit;

namespace Cinderhold.Tests.Net;

public sealed class WaitingButtonTests : IDisposable
{
    private const short Command = 1720;

    private readonly Interface _interface = new();
    private readonly Line _line = new();
    private readonly Interface.Toucher _touched;
    private readonly NetWaitBtn _button;

    public WaitingButtonTests()
    {
        ChatSocket.instance.client = new NetClient(_line);
        _touched = _interface.Touchable(0, 0, 300, 120, depth: 5);
        _button = _touched.AddComponent<NetWaitBtn>();
    }

    public void Dispose()
    {
        ChatSocket.instance.client = null;
        _interface.Dispose();
    }

    private sealed class Line : SocketClient
    {
        public bool IsWaiting = true;
        public override bool ContainCMD(short cmd) => IsWaiting && cmd == Command;
    }

    /// <summary>
    /// The tests set the command after the component was added, so the object is turned off and on
    /// to let the button look at it anew.
    /// </summary>
    private void Show()
    {
        _button.SceneObject.SetActive(false);
        _button.SceneObject.SetActive(true);
        _interface.Step();
    }

    private static void Answer(short command) => MessageDispatcher.Send(MsgDef.MSG_RECEIVE_PROTOMESSAGE, new Packet { _PacketCmdID = command });

    [Fact]
    public void A_button_is_covered_until_its_answer_is_there()
    {
        _button.NetWaitCMD = Command;
        Show();
        var cover = _button.WaitingGa!;
        var sign = cover.Transform.Find("waiting")!.SceneObject;
        // The cover has the size of the touched area and lies ten above its depth of 5, so it
        // catches the tap.
        Assert.Equal((300, 120, 15), (cover.GetComponent<Widget>()!.width, cover.GetComponent<Widget>()!.height, cover.GetComponent<Widget>()!.depth));
        Assert.False(sign.ActiveSelf);
        _interface.Tap(100, 30);
        Assert.Equal("", _touched.Told);

        // The sign is hidden at first and must show after 1.1 seconds at the latest.
        for (double start = Time.Now; Time.Now < start + 1.1;) _interface.Step();
        Assert.True(sign.ActiveSelf);

        Answer(1721);
        Answer(Command); // another request of this kind is still open
        _interface.Step();
        Assert.False(cover.IsDestroyed);
        _line.IsWaiting = false;
        Answer(Command);
        _interface.Step();
        Assert.True(cover.IsDestroyed);
        _interface.Tap(100, 30);
        Assert.Contains("click", _touched.Told);
        Assert.Empty(_interface.Errors);
    }

    /// <summary>
    /// No command, a command without an open request, and a command other than the one that is
    /// open.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(Command, false)]
    [InlineData(1721, true)]
    public void A_button_that_waits_for_nothing_stays_free(int command, bool isWaiting)
    {
        _button.NetWaitCMD = command;
        _line.IsWaiting = isWaiting;
        Show();
        Assert.Null(_button.WaitingGa);
    }
}
