using System;
using System.Linq;
using System.Reflection;
using Cinderhold.Interpreter;
using Xunit;

namespace Cinderhold.Tests.Interpreter;

/// <summary>Tests that every value has the type that the decoder believes, in whatever way it comes into a script.</summary>
public sealed class TypeRuleTests : IDisposable
{
    private readonly ScriptDomain _domain = Sample.Load();

    public void Dispose() => _domain.Dispose();

    public static TheoryData<string> Ways() => [.. typeof(Cinderhold.Sample.Impostors)
        .GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly).Select(method => method.Name)];

    [Theory]
    [MemberData(nameof(Ways))]
    public void An_object_of_another_class_is_never_read(string way) =>
        Assert.Throws<InvalidCastException>(() => _domain.Run("Impostors", way));
}
