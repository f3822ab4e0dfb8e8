using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.ScriptBridge;

/// <summary>
/// Tests what scripts can log: debug messages are dropped, warnings have no stack trace, and errors have that of the scripts.
/// </summary>
public sealed class LogTests : IDisposable
{
    private readonly ScriptHost _host = new();
    private readonly List<string> _lines = [];

    public LogTests() => Log.Written += Note;

    public void Dispose()
    {
        Log.Written -= Note;
        _host.Dispose();
    }

    private void Note(string text, string trace, LogKind kind) => _lines.Add($"{kind} {text}");

    [Theory]
    [InlineData("Quiet", null)]
    [InlineData("Warning", @"^Warning Scripts: \[[^\n]*\]careful 2$")]
    [InlineData("Error", @"^Error Default: \[[^\n]*\]broken 42\n   at Logs\.Error\(\) in .*Logs\.cs:line \d+$")]
    [InlineData("Tagged", @"^Error Scripts: \[[^\n]*\]broken 43\n   at Logs\.Tagged\(\)")]
    [InlineData("Thrown", @"broken \{not a format\}\n   at Logs\.Thrown\(\)")]
    [InlineData("Caught", @"late\n   at Logs\.Caught\(\)[^\n]*\n ExceptionStackTrace \n    at Logs\.Fail\(\)")]
    [InlineData("Engine", @"^Info \n   at Logs\.Engine\(\)")]
    public void Lines_of_scripts(string method, string? expected)
    {
        _host.Run("Logs", method);
        if (expected == null) Assert.Empty(_lines);
        else Assert.Matches(expected, Assert.Single(_lines));
    }
}
