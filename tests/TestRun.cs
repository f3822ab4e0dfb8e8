using System;
using System.Diagnostics;
using System.IO;
using Xunit;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestFramework("Cinderhold.Tests.TestRun", "Cinderhold.Tests")]

namespace Cinderhold.Tests;

/// <summary>Prepares what all tests need, however they are started: packed content, and a player's folder.</summary>
public sealed class TestRun : XunitTestFramework
{
    // Before the tests are even listed: the cases of some come from the content.
    public TestRun(IMessageSink messages) : base(messages)
    {
        // In the environment, so that the games that tests start find them too.
        string content = Default("CINDERHOLD_CONTENT", Repository.PathOf("artifacts/content"));
        Default("CINDERHOLD_HOME", Repository.PathOf("artifacts/test-player"));

        // In a process of its own: the packer plays levels, and would leave its tables behind. ContentTests tells of its faults.
        string packer = Path.Combine(AppContext.BaseDirectory, "Cinderhold.Packer.dll");
        using var packing = Process.Start("dotnet", [packer, Repository.PathOf("content"), content]);
        packing.WaitForExit();
    }

    private static string Default(string variable, string value)
    {
        if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } given) return given;
        Environment.SetEnvironmentVariable(variable, value);
        return value;
    }
}
