using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using Xunit;

namespace Cinderhold.Tests.ScriptBridge;

public sealed class GameScriptsTests
{
    private const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>If a member is refused, its type is missing in the binding list. Add it there if it is safe for scripts.</summary>
    [Fact]
    public void The_games_own_scripts_want_nothing_that_is_not_bound()
    {
        using var domain = LoadScripts();
        Assert.True(domain.LoadedTypes.ContainsKey(nameof(ClientStateManager)));
    }

    /// <summary>
    /// Add a new type to a binding list: completely if it is safe for scripts, otherwise as a type that scripts can only pass on.
    /// </summary>
    [Fact]
    public void What_bound_members_take_and_give_can_be_named() => Assert.Equal("", string.Join(", ", Unnamed()));

    [Fact]
    public void The_checked_in_listing_shows_all_that_scripts_can_reach()
    {
        var changes = new List<string>();
        foreach (var (name, lines) in ReachableListing.Make())
        {
            string file = Path.Combine(ReachableListing.Folder, name);
            string[] listed = File.Exists(file) ? File.ReadAllLines(file) : [];
            changes.AddRange(lines.Except(listed).Select(line => $"+ {line}").Concat(listed.Except(lines).Select(line => $"- {line}")));
        }
        Assert.True(changes.Count == 0, $"If scripts may reach this, run .ci/list-reachable:\n{string.Join('\n', changes.Take(40))}");
    }

    /// <summary>
    /// Native code calls an override of a script class only if the adaptor of its native base class forwards the member. Add it there.
    /// </summary>
    [Fact]
    public void The_adaptors_forward_whatever_the_games_own_scripts_override()
    {
        var scripts = typeof(ClientStateManager).Assembly;
        var adaptors = typeof(HotFixBinding).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(ScriptAdaptorFactory)) && type is { IsAbstract: false, IsGenericType: false })
            .Select(static type => (ScriptAdaptorFactory)Activator.CreateInstance(type)!)
            .SelectMany(static adaptor => adaptor.NativeBaseTypes, static (adaptor, type) => (adaptor, type))
            .ToDictionary(static entry => entry.type, static entry => entry.adaptor.InstanceType);
        var dead = from type in scripts.GetTypes()
                   let native = NativeBaseOf(type)
                   where adaptors.ContainsKey(native)
                   from method in type.GetMethods(Members | BindingFlags.DeclaredOnly)
                   let overridden = method.GetBaseDefinition()
                   where overridden.DeclaringType!.Assembly != scripts && overridden.DeclaringType != typeof(object)
                   where !IsForwarded(adaptors[native], overridden)
                   select $"{type}.{method.Name}, which {adaptors[native]} does not forward";
        Assert.Empty(dead);

        Type NativeBaseOf(Type type) => type.Assembly == scripts && type.BaseType != null ? NativeBaseOf(type.BaseType) : type;

        static bool IsForwarded(Type adaptor, MethodInfo overridden) =>
            Array.Exists(adaptor.GetMethods(Members), method => method.GetBaseDefinition() == overridden
                && method.DeclaringType!.IsAssignableTo(typeof(ScriptAdaptorInstance)));
    }

    internal static ScriptDomain LoadScripts()
    {
        var domain = HotFixFacade.NewDomain();
        using var assembly = File.OpenRead(typeof(ClientStateManager).Assembly.Location);
        domain.LoadAssembly(assembly);
        return domain;
    }

    internal static List<Type> Unnamed()
    {
        using var domain = HotFixFacade.NewDomain();
        return [.. domain.Bindings.FindUnnamed(typeof(AppLaunch).Assembly, typeof(EngineObject).Assembly)];
    }
}
