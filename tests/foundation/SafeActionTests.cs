/*
 * Checks the hooks that collect callbacks through += and -=: their order, how they treat
 * duplicates, and what an empty hook does. MathUtil keeps a static HandlerCount, so the tests
 * reset it to stay independent of each other.
 */
using System;
using System.Collections.Generic;
using EventUtils;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public class SafeActionTests
{
    private readonly List<string> _heard = [];

    [Fact]
    public void A_hook_holds_each_callback_once_and_does_nothing_when_empty()
    {
        MathUtil.ResetStatic();
        void A(string key, object? argument) => _heard.Add("a" + key);
        void B(string key, object? argument) => _heard.Add("b" + key);

        SafeAction<string, object?> hook = default;
        hook.SafeInvoke("0", null);
        hook += A;
        hook += B;
        // Naming A again creates a new delegate, but delegates with the same target and method are
        // equal, so the hook recognises it.
        hook += A; // moves to the end
        hook.SafeInvoke("1", null);
        hook -= B;
        hook -= B;
        hook.SafeInvoke("2", null);
        Assert.Equal("b1 a1 a2", string.Join(" ", _heard));
        Assert.Equal(1, MathUtil.HandlerCount);
        hook.Dispose();
        // A second Dispose must not count down again; the count ends at 0.
        hook.Dispose();
        Assert.True(hook.IsNull);
        Assert.Equal(0, MathUtil.HandlerCount);
    }

    [Fact]
    public void Of_several_functions_the_last_one_answers()
    {
        SafeFunc<string, object?, object?> hook = default;
        Assert.Null(hook.SafeInvoke("", null));
        hook += (key, _) => key + 1;
        hook += (key, _) => key + 2;
        Assert.Equal("k2", hook.SafeInvoke("k", null));
        // This hook is not disposed, so the static state is put back by hand.
        MathUtil.ResetStatic();
    }
}
