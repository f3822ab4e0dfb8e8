using System;
using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Lists the members of the engine and the client that scripts may use, besides the safe part of the class library that every
/// domain allows. A script assembly that uses another member is rejected with an error that names it. To allow a type, add it to
/// the list in its folder, unless it gives access to files, processes, the network or reflection. tests/scriptbridge/reachable
/// contains the resulting list.
/// </summary>
public static class CLRBindings
{
    private static readonly (string Name, Action<BindingList> AddTo)[] _lists =
    [
        ("Engine", EngineBindings.AddTo),
        ("Json", JsonBindings.AddTo),
        ("Foundation", FoundationBindings.AddTo),
        ("Config", ConfigBindings.AddTo),
        ("Asset", AssetBindings.AddTo),
        ("Shell", ShellBindings.AddTo),
        ("Net", NetBindings.AddTo),
        ("Ui", UiBindings.AddTo),
        ("Widget", WidgetBindings.AddTo),
        ("Match3", Match3Bindings.AddTo),
        ("Battle", BattleBindings.AddTo),
        ("Story", StoryBindings.AddTo),
        ("Map", MapBindings.AddTo),
        ("City", CityBindings.AddTo),
        ("Chat", ChatBindings.AddTo),
        ("Platform", PlatformBindings.AddTo),
        ("Effect", EffectBindings.AddTo),
        ("Kinds", KindBindings.AddTo),
    ];

    /// <summary>
    /// Allows the members in a domain. Must be called before an assembly is loaded, since loading rejects assemblies that use other
    /// members.
    /// </summary>
    /// <returns>The lists, each with the types that it mentions.</returns>
    public static IReadOnlyList<BindingList> AllowIn(ScriptBindings bindings) => Array.ConvertAll(_lists, entry =>
    {
        var list = new BindingList(entry.Name, bindings);
        entry.AddTo(list);
        return list;
    });

    /// <summary>
    /// Replaces native methods that must handle script classes, and adds checks to those that must not accept every argument from
    /// scripts.
    /// </summary>
    public static void Initialize(ScriptDomain domain)
    {
        ComponentRedirections.Register(domain);
        ReachChecks.Register(domain);
    }
}
