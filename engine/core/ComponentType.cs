/*
 * Resolves the callbacks of a component class by reflection once and caches the result per type,
 * so that later lookups only read an array slot, which is null where the class lacks the callback.
 */
using System;
using System.Collections.Concurrent;
using System.Reflection;

namespace Cinderhold.Engine;

/// <summary>The callbacks of a component class, found by name whatever their access.</summary>
internal sealed class ComponentType
{
    public static readonly int HookCount = Enum.GetValues<Hook>().Length;
    private static readonly ConcurrentDictionary<Type, ComponentType> _known = new();

    /// <summary>
    /// Indexed by the hook's numeric value, so the values of Hook must run from zero without gaps.
    /// </summary>
    private readonly MethodInfo?[] _hooks = new MethodInfo?[HookCount];

    private ComponentType(Type type)
    {
        // TriggerEntered, for example, looks for a void OnTriggerEntered taking a Component; the
        // most derived match wins.
        foreach (var hook in Enum.GetValues<Hook>()) _hooks[(int)hook] = Methods.Find(type, "On" + hook, ArgumentOf(hook));
    }

    public static ComponentType Of(Type type) => _known.GetOrAdd(type, static t => new ComponentType(t));

    public bool Has(Hook hook) => _hooks[(int)hook] != null;
    public MethodInfo? this[Hook hook] => _hooks[(int)hook];

    private static Type[] ArgumentOf(Hook hook) => hook switch
    {
        Hook.PauseChanged or Hook.FocusChanged => [typeof(bool)],
        Hook.TriggerEntered or Hook.TriggerLeft => [typeof(Component)],
        _ => [],
    };
}
