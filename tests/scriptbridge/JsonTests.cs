using System;
using Xunit;

namespace Cinderhold.Tests.ScriptBridge;

public sealed class JsonTests : IDisposable
{
    private readonly ScriptHost _host = new();

    public void Dispose() => _host.Dispose();

    [Fact]
    public void Script_objects_are_filled_from_json() => Assert.Equal("Ada 7 Captain 2 Bo 3 12 5 0.5 True Captain 0", _host.Run("Json", "Read", """
        { "name": "Ada", "Level": 7, "rank": 1, "Made": 9, "unknown": {}, "friends": [{ "name": "Bo" }, { "rank": "Captain", "morale": null }],
          "stock": { "wood": 12 }, "path": [4, 5], "morale": 0.5, "horse": { "Level": 3 } }
        """));
}
