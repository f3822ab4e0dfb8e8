using System;
using Xunit;

namespace Cinderhold.Tests.ScriptBridge;

/// <summary>Tests that scripts get the same results with the engine's values as native code, except for divisions.</summary>
public sealed class ValueTests : IDisposable
{
    private readonly ScriptHost _host = new();

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData("Colors", "1; True; RGBA(1.000, 0.922, 0.016, 1.000); True; RGBA(1.000, 1.000, 1.000, 1.000); 1.5; RGBA(1.000, 0.250, 0.000, 1.000); " +
        "RGBA(1.000, 1.000, 1.000, 2.000); RGBA(0.250, 0.250, 0.250, 0.500); <0.5, 0.5, 0.5, 1>; 1; 1")]
    [InlineData("Vectors", "(3, -3); (0, 0); (-2147483648, -4); (3, 4, 0); 5; 25; (-21, 21); (7, 0); (-1, 1); (3, -3, 0); (0, 0, 0); 2")]
    public void Sums_come_out_right(string method, string expected) => Assert.Equal(expected, _host.Run("Values", method));
}
