using System;
using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// What scripts may reach of the engine and the client, besides the safe part of the class library that every domain
/// allows. A script assembly that wants more is refused with the name of the member: add its type to the list beside it,
/// if it reaches neither files, processes, the network nor code by name. tests/scriptbridge/reachable shows the sum.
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

    /// <summary>Set up before an assembly is loaded: what is not here is refused at load.</summary>
    /// <returns>The lists, each with the types that it named.</returns>
    public static IReadOnlyList<BindingList> AllowIn(ScriptBindings bindings) => Array.ConvertAll(_lists, entry =>
    {
        var list = new BindingList(entry.Name, bindings);
        entry.AddTo(list);
        return list;
    });

    /// <summary>Replaces the native methods that must know script classes, or that must not be told everything by scripts.</summary>
    public static void Initialize(ScriptDomain domain)
    {
        ComponentRedirections.Register(domain);
        ReachChecks.Register(domain);
    }
}
