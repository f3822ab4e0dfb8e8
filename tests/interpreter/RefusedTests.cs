using System;
using System.IO;
using System.Linq;
using Cinderhold.Interpreter;
using Cinderhold.SampleHost;
using Xunit;

namespace Cinderhold.Tests.Interpreter;

/// <summary>Tests that ordinary C# code is refused at load if the interpreter would run it in another way than the runtime.</summary>
public sealed class RefusedTests
{
    [Fact]
    public void All_code_that_would_run_differently_is_named_at_load()
    {
        using var domain = new ScriptDomain();
        domain.Bindings.Allow(typeof(Creature).Assembly);
        domain.RegisterAdaptor(new CreatureAdaptor());
        using var assembly = File.OpenRead(typeof(RefusedSample.Overlay).Assembly.Location);

        string[] faults = Assert.Throws<ScriptException>(() => domain.LoadAssembly(assembly)).Message.Split('\n');

        string[] expected = ["<Module>", "House", "Judge", "Mishap", "Overlay", "Round", "Uses.ByIndex", "Uses.BySpan", "Wolf"];
        var places = faults.Select(fault => fault.Split(": ")[0].Replace("Cinderhold.RefusedSample.", ""));
        Assert.Equal(expected, places.Order(StringComparer.Ordinal));
    }
}
