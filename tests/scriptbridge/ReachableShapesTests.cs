using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using System.Threading;
using Xunit;

namespace Cinderhold.Tests.ScriptBridge;

/// <summary>
/// Refuses members whose signature looks like a way out of the scripts' cage, in whatever list they stand. Names in the listing do not
/// show it, and a whole type may gain such a member with the next version of the class library.
/// </summary>
public sealed partial class ReachableShapesTests
{
    // Types that compute with native numbers, or work on the one variable that they are given.
    private static readonly HashSet<Type> _numbers =
    [
        typeof(nint), typeof(nuint), typeof(Half), typeof(Int128), typeof(UInt128), typeof(Math), typeof(BigInteger), typeof(BitOperations),
        typeof(Complex), typeof(Interlocked), typeof(Volatile),
    ];

    // These take a number or a struct beside a variable, but only read or set the variable itself.
    private static readonly string[] _onVariables = ["HexUnescape", "Resize", "TryEnter"];

    private static readonly Type[] _code = [typeof(Type), typeof(Delegate), typeof(MemberInfo), typeof(Assembly), typeof(Module)];

    private static readonly Type[] _reflection = [typeof(RuntimeMethodHandle), typeof(AppDomain), typeof(Thread)];

    /// <summary>If one of these fails, deny the member. If the rule is wrong about it, make the rule more precise.</summary>
    [Theory]
    [InlineData("an address as a number")]
    [InlineData("memory beside a variable")]
    [InlineData("memory that is not checked")]
    [InlineData("code found by a text or a number")]
    [InlineData("reflection")]
    public void Nothing_that_scripts_can_reach_has_the_shape_of(string danger) =>
        Expect([], from found in Members()
                   where Is(danger, found.Type, found.Member)
                   select $"{found.Type.FullName}: {found.Member}");

    [Theory]
    [InlineData("an address as a number", typeof(RuntimeTypeHandle), "FromIntPtr")]
    [InlineData("memory beside a variable", typeof(Vector), "LoadUnsafe")]
    [InlineData("memory beside a variable", typeof(Vector2), "LoadUnsafe")]
    [InlineData("memory beside a variable", typeof(MemoryMarshal), "CreateSpan")]
    [InlineData("memory that is not checked", typeof(RuntimeHelpers), "GetUninitializedObject")]
    [InlineData("code found by a text or a number", typeof(Delegate), "CreateDelegate")]
    [InlineData("code found by a text or a number", typeof(Type), "GetType")]
    [InlineData("reflection", typeof(Delegate), "get_Method")]
    public void The_rules_know_these_dangers(string danger, Type type, string name) =>
        Assert.Contains(type.GetMember(name), member => Is(danger, type, member));

    /// <summary>
    /// A text that names a file, an address or code must be checked before it is used. Look what the member does with it, bind it or not,
    /// and add it below the reason why it is harmless.
    /// </summary>
    [Fact]
    public void Members_that_take_the_name_of_something_outside_were_reviewed()
    {
        Expect(File.ReadLines(Repository.PathOf("tests/scriptbridge/reviewed.txt")).Where(line => line != "" && line[0] != '#').ToArray(),
            Members().Where(found => TakesName(found.Member)).Select(found => $"{found.Type.FullName}: {found.Member.Name}"));
    }

    private static void Expect(string[] known, IEnumerable<string> found)
    {
        string[] all = [.. found];
        var changes = all.Except(known).Select(line => "+ " + line).Concat(known.Except(all).Select(line => "- " + line)).ToArray();
        Assert.True(changes.Length == 0, string.Join('\n', changes));
    }

    private static IEnumerable<(Type Type, MemberInfo Member)> Members() =>
        from type in ReachableListing.Find()
        from member in type.Members
        where !(type.Type.IsSubclassOf(typeof(Delegate)) && member is ConstructorInfo) // takes only functions, never numbers
        select (type.Type, member);

    private static bool Is(string danger, Type type, MemberInfo member)
    {
        var given = member is MethodBase method ? method.GetParameters() : [];
        var result = member switch { MethodInfo called => called.ReturnType, FieldInfo field => field.FieldType, _ => type };
        Type[] all = [.. given.Select(parameter => parameter.ParameterType).Append(result).SelectMany(PartsOf)];
        return danger switch
        {
            "an address as a number" => !_numbers.Contains(type)
                && all.Any(part => part.IsPointer || part == typeof(nint) || part == typeof(nuint)),
            "memory beside a variable" => IsNative(type) && !_numbers.Contains(type) && !_onVariables.Contains(member.Name)
                && given.Any(parameter => parameter is { ParameterType.IsByRef: true, IsOut: false }
                    && IsPlainAmong(all, parameter.ParameterType)),
            "memory that is not checked" => UncheckedName().IsMatch(member.Name),
            "code found by a text or a number" => _code.Any(code => code.IsAssignableFrom(result))
                && given.Any(parameter => PartsOf(parameter.ParameterType).Any(part => part == typeof(string) || part.IsPrimitive)),
            "reflection" => all.Any(part => _reflection.Contains(part)
                || part.Namespace == typeof(MemberInfo).Namespace && part != typeof(MemberInfo)),
            _ => throw new ArgumentException(danger),
        };
    }

    // With a number beside it, the variable may be the first of many; taken for a struct, it is read beyond its end.
    private static bool IsPlainAmong(Type[] all, Type reference) => PartsOf(reference).First() is var variable
        && (variable.IsPrimitive || variable.IsGenericParameter)
        && all.Any(part => part != variable && part.IsValueType && part != typeof(void));

    private static bool IsNative(Type type) => type.Namespace!.StartsWith("System", StringComparison.Ordinal);

    private static IEnumerable<Type> PartsOf(Type type) =>
        type.HasElementType && !type.IsPointer ? PartsOf(type.GetElementType()!)
        : type.GetGenericArguments().SelectMany(PartsOf).Prepend(type);

    private static bool TakesName(MemberInfo member) => member switch
    {
        FieldInfo field => !field.IsInitOnly && !field.IsLiteral && field.FieldType == typeof(string) && OutsideName().IsMatch(field.Name),
        MethodInfo { IsSpecialName: true } setter when setter.Name.StartsWith("set_", StringComparison.Ordinal) =>
            setter.GetParameters()[^1].ParameterType == typeof(string) && OutsideName().IsMatch(setter.Name),
        MethodBase method => method.GetParameters().Any(parameter =>
            parameter.ParameterType == typeof(string) && OutsideName().IsMatch(parameter.Name ?? "")
            || parameter.ParameterType == typeof(Uri) && !IsNative(method.DeclaringType!)),
        _ => false,
    };

    [GeneratedRegex("Unsafe(?!OnCompleted|Register)|Unaligned|Uninitialized|Dangerous")]
    private static partial Regex UncheckedName();

    [GeneratedRegex("path|file|folder|dir$|directory|url|uri|address|^host|assembly|process|command|environment"
        + "|(type|class|method|function|member)Name|^method$", RegexOptions.IgnoreCase)]
    private static partial Regex OutsideName();
}
