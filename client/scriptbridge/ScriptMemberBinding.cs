using System;
using System.Reflection;
using System.Runtime.CompilerServices;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Like a <see cref="ForwardedMember"/>, but shared by all instances of an adaptor class: while the script's method runs for one
/// instance, the member runs its native body for all of them.
/// </summary>
/// <param name="isOpen">Whether nested calls, made while the script's method runs, are forwarded to the script too.</param>
public sealed class ScriptMemberBinding(Type nativeType, string name, bool isOpen = false)
{
    private readonly MethodInfo _nativeMethod = nativeType.GetMethod(name) ?? throw new MissingMethodException(nativeType.Name, name);

    // The keys are weak, since the script classes of a domain are released with it when the game restarts.
    private readonly ConditionalWeakTable<ScriptType, ScriptMethod?> _overrides = [];
    private bool _isRunning;

    public bool Call(ScriptObject? script)
    {
        if (Enter(script) is not { } method) return false;
        try { ScriptCall.To(method, script!).Run(); }
        finally { _isRunning = false; }
        return true;
    }

    public bool Call<T>(ScriptObject? script, T value)
    {
        if (Enter(script) is not { } method) return false;
        try { ScriptCall.To(method, script!).With(value).Run(); }
        finally { _isRunning = false; }
        return true;
    }

    public bool Call<T1, T2>(ScriptObject? script, T1 first, T2 second)
    {
        if (Enter(script) is not { } method) return false;
        try { ScriptCall.To(method, script!).With(first).With(second).Run(); }
        finally { _isRunning = false; }
        return true;
    }

    public bool Ask<TResult>(ScriptObject? script, out TResult result)
    {
        Unsafe.SkipInit(out result);
        if (Enter(script) is not { } method) return false;
        try { result = ScriptCall.To(method, script!).Run<TResult>(); }
        finally { _isRunning = false; }
        return true;
    }

    public bool Ask<T, TResult>(ScriptObject? script, T value, out TResult result)
    {
        Unsafe.SkipInit(out result);
        if (Enter(script) is not { } method) return false;
        try { result = ScriptCall.To(method, script!).With(value).Run<TResult>(); }
        finally { _isRunning = false; }
        return true;
    }

    private ScriptMethod? Enter(ScriptObject? script)
    {
        if (script == null || script.Type.Domain.IsOver || (_isRunning && !isOpen)) return null;
        if (!_overrides.TryGetValue(script.Type, out var method))
            _overrides.Add(script.Type, method = script.Type.GetOverride(_nativeMethod));
        if (method != null) _isRunning = true;
        return method;
    }
}
