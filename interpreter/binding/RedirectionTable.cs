using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Cinderhold.Interpreter;

/// <summary>
/// The redirections of one domain. Hosts use them to check the arguments of scripts, so a redirection must apply however its method
/// is called: directly, through an override, a base class or an interface.
/// </summary>
internal sealed unsafe class RedirectionTable
{
    private readonly Dictionary<MethodBase, ScriptRedirection> _all = [], _forScriptTypes = [];
    private readonly List<MethodInfo> _virtual = [];

    public IReadOnlyDictionary<MethodBase, ScriptRedirection> All => _all;

    public void Add(MethodBase method, ScriptRedirection redirection)
    {
        // The MethodInfo of an inherited method depends on the class it was requested from, so the one of the declaring class is
        // used as the key.
        if (method.ReflectedType != method.DeclaringType)
            method = MethodBase.GetMethodFromHandle(method.MethodHandle, method.DeclaringType!.TypeHandle)!;
        if (_all.TryAdd(method, redirection) && method is MethodInfo { IsVirtual: true } overridable) _virtual.Add(overridable);
    }

    public void AddForScriptTypes(MethodInfo definition, ScriptRedirection redirection) => _forScriptTypes.TryAdd(definition, redirection);

    /// <summary>Returns the redirection of a native method that applies to all target objects.</summary>
    public ScriptRedirection? Find(ScriptMethod method)
    {
        if (_all.TryGetValue(method.Native!, out var redirection)) return redirection;
        if (method.Native is not MethodInfo called) return null;
        called = DefinitionOf(called);
        if (_all.TryGetValue(called, out redirection)) return redirection;
        if (called.IsVirtual && _virtual.Find(general => Implements(called, general)) is { } inherited) return _all[inherited];
        return Array.Exists(method.Arguments, a => a.IsOfScripts) ? _forScriptTypes.GetValueOrDefault(called) : null;
    }

    /// <summary>Whether a call of a native method may be redirected, at least for some target objects.</summary>
    public bool Leads(ScriptMethod method) =>
        Find(method) != null || method.Native is MethodInfo { IsVirtual: true } called && OverridesOf(called).Any();

    /// <summary>Extends a virtual call so that it uses the redirections of the overrides that it may reach.</summary>
    /// <param name="constrained">The struct type of a call on a reference to a struct, or the type whose static interface method is
    /// called.</param>
    public NativeCall Around(NativeCall call, ScriptMethod declared, Type? constrained)
    {
        if (declared.Native is not MethodInfo { IsVirtual: true } called) return call;
        if (constrained != null && Find(declared) != null) return Redirected(declared, Find(declared)!);
        foreach (var body in OverridesOf(called))
        {
            var owner = body.DeclaringType!;
            var native = body.IsGenericMethodDefinition ? body.MakeGenericMethod(called.GetGenericArguments()) : body;
            var method = new ScriptMethod(declared.DeclaringType.Domain.Types.Native(owner), native, declared.Parameters, declared.Result,
                declared.Arguments);
            NativeCall redirected = Redirected(method, _all[body]), others = call;
            if (owner.IsAssignableFrom(constrained)) return redirected;
            if (constrained != null || body.IsStatic) continue;
            call = args =>
            {
                bool isMeant = owner.IsInstanceOfType(SlotAccess.Read<object>(args));
                // Methods of structs need a reference to the value inside the box.
                if (isMeant) SlotAccess.WriteAddress(args, SlotAccess.Object(args)!);
                (isMeant ? redirected : others)(args);
            };
        }
        return call;
    }

    private IEnumerable<MethodInfo> OverridesOf(MethodInfo called) =>
        _all.Keys.OfType<MethodInfo>().Where(body => Implements(body, DefinitionOf(called)) || MayShareBody(body, called));

    // Whether a call may reach a method that also implements another interface's member: a class can inherit a method from a base
    // class that does not implement the interface.
    private static bool MayShareBody(MethodInfo ofInterface, MethodInfo called) =>
        ofInterface.DeclaringType!.IsInterface && ofInterface.Name == called.Name
        && SignatureText.Of(ofInterface) == SignatureText.Of(DefinitionOf(called));

    private static NativeCall Redirected(ScriptMethod method, ScriptRedirection redirection)
    {
        var site = new RedirectedCall(method, redirection, false);
        return args => site.Call(ScriptEvalStack.Current, (byte*)args);
    }

    private static MethodInfo DefinitionOf(MethodInfo method) => method.IsGenericMethod ? method.GetGenericMethodDefinition() : method;

    /// <summary>Whether a call of the general method runs this method for objects of its class.</summary>
    private static bool Implements(MethodInfo body, MethodInfo general)
    {
        Type owner = body.DeclaringType!, above = general.DeclaringType!;
        if (owner == above || owner.IsInterface || !body.Name.EndsWith(general.Name, StringComparison.Ordinal)) return false;
        if (!above.IsInterface)
            return owner.IsSubclassOf(above) && body.GetBaseDefinition().HasSameMetadataDefinitionAs(general.GetBaseDefinition());
        if (!owner.GetInterfaces().Contains(above)) return false;
        var map = owner.GetInterfaceMap(above);
        return map.InterfaceMethods.Zip(map.TargetMethods)
            .Any(pair => pair.First.HasSameMetadataDefinitionAs(general) && pair.Second.HasSameMetadataDefinitionAs(body));
    }
}
