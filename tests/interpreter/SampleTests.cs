using System;
using System.Linq;
using System.Reflection;
using System.Threading.Tasks;
using Cinderhold.Interpreter;
using Xunit;

namespace Cinderhold.Tests.Interpreter;

/// <summary>Tests that ordinary C# code gives the same results in the runtime and in the interpreter.</summary>
public sealed class SampleTests : IClassFixture<SampleTests.Domain>
{
    private readonly ScriptDomain _domain, _adapted;

    public SampleTests(Domain domain) => (_domain, _adapted) = (domain.Scripts, domain.Adapted);

    /// <summary>All static methods of the sample that have no parameters and return a text.</summary>
    public static TheoryData<string, string> Methods()
    {
        var methods = new TheoryData<string, string>();
        foreach (var type in Sample.Native.GetExportedTypes().Where(t => t.IsAbstract && t.IsSealed))
        {
            foreach (var method in type.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
            {
                if (method.GetParameters().Length == 0 && (method.ReturnType == typeof(string) || method.ReturnType == typeof(Task<string>)))
                    methods.Add(type.Name, method.Name);
            }
        }
        return methods;
    }

    [Theory]
    [MemberData(nameof(Methods))]
    public async Task A_script_says_what_native_code_says(string type, string method)
    {
        // The methods run on worker threads, because the test's synchronization context would change the order of async
        // continuations.
        string? native = await Task.Run(() => Text(Sample.Native.GetType("Cinderhold.Sample." + type)!.GetMethod(method)!.Invoke(null, null)));
        Assert.Equal(native, await Task.Run(() => Text(_domain.Run(type, method))));
        // The second run uses the host's adaptors for interfaces and collections, which must not change the result.
        Assert.Equal(native, await Task.Run(() => Text(_adapted.Run(type, method))));
    }

    private static async Task<string?> Text(object? result) => result is Task<string> task ? await task : (string?)result;

    public sealed class Domain : IDisposable
    {
        public ScriptDomain Scripts { get; } = Sample.Load();

        public ScriptDomain Adapted { get; } = Sample.Load(d => Array.ForEach(InterfaceAdaptors.All, d.RegisterAdaptor));

        public void Dispose()
        {
            Scripts.Dispose();
            Adapted.Dispose();
        }
    }
}
