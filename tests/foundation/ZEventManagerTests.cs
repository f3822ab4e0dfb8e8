using System;
using System.Collections.Generic;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public sealed class ZEventManagerTests : IDisposable
{
    private readonly World _world = new();
    private readonly List<string> _heard = [];

    public ZEventManagerTests()
    {
        ZEventManager.RemoveAllListeners();
        ZEventObjectPool.ResetStatic();
    }

    public void Dispose()
    {
        ZEventManager.RemoveAllListeners();
        ZEventObjectPool.ResetStatic();
        _world.Dispose();
    }

    private sealed class Rang : ZGameEventBase<Rang>
    {
        public int Times;

        public static Rang Create(int times)
        {
            var rang = Create();
            rang.Times = times;
            return rang;
        }
    }

    private string Heard()
    {
        var heard = string.Join(" ", _heard);
        _heard.Clear();
        return heard;
    }

    private ZEventListener Listen(string name, Action<Rang>? then = null) => ZEventManager.Listen<Rang>(rang =>
    {
        _heard.Add(name + rang.Times);
        then?.Invoke(rang);
    })!;

    [Fact]
    public void The_newest_listener_hears_first_and_a_failing_one_stops_nobody()
    {
        Listen("a");
        Listen("b", _ => throw new InvalidOperationException("no bell"));
        Listen("c");
        ZEventManager.Send(Rang.Create(1));
        Assert.Equal("c1 b1 a1", Heard());
        Assert.Equal(["Exception in listener: Rang", "InvalidOperationException: no bell"], _world.Errors);
    }

    [Fact]
    public void Listeners_that_come_and_go_during_a_send_count_as_gone_at_once_and_as_come_from_the_next_send()
    {
        ZEventListener? a = null, b = null, c = null;
        a = Listen("a");
        b = Listen("b");
        c = Listen("c", rang =>
        {
            ZEventManager.RemoveListener(rang.Times == 1 ? c : b);
            if (rang.Times == 1) ZEventManager.Send(Rang.Create(2)); // heard by a and b only
            if (rang.Times == 1) Listen("d");
        });
        ZEventManager.Send(Rang.Create(1));
        Assert.Equal("c1 b2 a2 b1 a1", Heard());

        ZEventManager.RemoveListener(b);
        ZEventManager.RemoveListener(b);
        ZEventManager.Send(Rang.Create(3));
        Assert.Equal("d3 a3", Heard());
    }

    [Fact]
    public void A_listener_removed_inside_a_nested_send_is_skipped_by_the_outer_one()
    {
        var a = Listen("a");
        Listen("b", rang =>
        {
            if (rang.Times == 2) ZEventManager.RemoveListener(a);
            else ZEventManager.Send(Rang.Create(2));
        });
        ZEventManager.Send(Rang.Create(1));
        Assert.Equal("b1 b2", Heard());
    }

    [Fact]
    public void A_provided_value_reaches_those_who_listen_and_each_newcomer_alone()
    {
        Listen("a");
        ZEventManager.ObserveListen<Rang>(() => Rang.Create(7));
        Assert.Equal("a7", Heard());
        ZEventManager.ObserveListen<Rang>(() => Rang.Create(8));
        Assert.Equal("a8", Heard());
        Listen("b");
        Assert.Equal("b8 b7", Heard());
        ZEventManager.ObserveListen<Rang>(() => throw new InvalidOperationException("lost"));
        ZEventManager.Send(ZGameListenEvent<Rang>.Create(null)); // a change: all hear both values
        Assert.Equal("b8 a8 b7 a7", Heard());
        Assert.Contains("Exception in listener: ZGameListenEvent`1", _world.Errors);
    }

    [Fact]
    public void An_event_object_is_used_again_also_when_nobody_heard_it()
    {
        var first = Rang.Create(1);
        var second = Rang.Create(2);
        ZEventManager.Send(first);
        ZEventManager.Send(second);
        Assert.Same(first, Rang.Create(3));
        Assert.NotSame(first, Rang.Create(4));
        ZEventManager.Send(null);
        ZEventManager.RemoveListener(null);
        Assert.Null(ZEventManager.Listen<Rang>(null));
    }
}
