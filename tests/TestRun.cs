using System;
using System.Diagnostics;
using System.IO;
using Xunit;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestFramework("Cinderhold.Tests.TestRun", "Cinderhold.Tests")]

namespace Cinderhold.Tests;

/// <summary>Prepares what all tests need, however they are started: the packed content, and a folder for the player's files.</summary>
public sealed class TestRun : XunitTestFramework
{
    // This runs before the tests are listed, because some tests take their cases from the content.
    public TestRun(IMessageSink messages) : base(messages)
    {
        // The paths are set as environment variables, so that game processes started by tests use them, too.
        string content = Default("CINDERHOLD_CONTENT", Repository.PathOf("artifacts/content"));
        Default("CINDERHOLD_HOME", Repository.PathOf("artifacts/test-player"));

        // The packer runs in its own process: it plays levels, and would leave its tables in memory. ContentTests reports its
        // faults.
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
