using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using Xunit;

namespace Cinderhold.Tests.ScriptBridge;

public sealed class GameScriptsTests
{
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
