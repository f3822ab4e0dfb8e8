using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Engine;

public sealed class MessageDispatcherTests : IDisposable
{
    private readonly World _world = new();
    private readonly List<string> _heard = [];
    public void Dispose() => _world.Dispose();

    [Fact]
    public void Messages_come_at_once_at_the_next_update_or_after_a_time_and_are_told_once()
    {
        Action<Message> all = m => _heard.Add($"{m.Type}:{m.Data}@{Time.FrameCount}");
        MessageDispatcher.Sent += all;
        try
        {
            MessageDispatcher.Send("now", 1);
            MessageDispatcher.Send("next", 2, MessageDispatcher.NextUpdate);
            MessageDispatcher.Send("later", 3, 0.06f);
            _world.Step(5);
            Assert.Equal("now:1@0 next:2@1 later:3@3", string.Join(" ", _heard));
        }
        finally
        {
            MessageDispatcher.Sent -= all;
        }
    }

    [Fact]
    public void Listeners_may_leave_while_a_message_is_delivered_and_one_that_fails_stops_no_other()
    {
        Action<Message> second = _ => _heard.Add("second");
        MessageDispatcher.AddListener("m", _ =>
        {
            MessageDispatcher.RemoveListener("m", second,
            immediate: true); throw new InvalidOperationException("on purpose");
        }, immediate: true);
        MessageDispatcher.AddListener("m", second, immediate: true);
        MessageDispatcher.AddListener("m", _ => _heard.Add("deferred"));
        MessageDispatcher.Send("m");
        Assert.Equal("second", string.Join(" ", _heard));
        _world.Step();
        MessageDispatcher.Send("m");
        Assert.Equal("second deferred", string.Join(" ", _heard));
        Assert.Equal(2, _world.Errors.Count);
    }

    [Theory]
    [InlineData(true, "heard")]
    [InlineData(false, "")]
    public void A_listener_s_last_word_counts_though_an_older_one_still_waits(bool joinsLast, string expected)
    {
        Action<Message> listener = _ => _heard.Add("heard");
        if (joinsLast) MessageDispatcher.RemoveListener("m", listener);
        MessageDispatcher.AddListener("m", listener, immediate: joinsLast);
        if (!joinsLast) MessageDispatcher.RemoveListener("m", listener, immediate: true);
        _world.Step();
        MessageDispatcher.Send("m");
        Assert.Equal(expected, string.Join(" ", _heard));
    }
}
