using System;
using System.Runtime.CompilerServices;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>
/// Forwards the calls of a virtual member to the script's method of the same name. The call returns false when the script class has
/// no such method, and while the script's method runs; the caller then runs the native body, so a script can call its base method.
/// </summary>
/// <example>
/// <code>
/// private ForwardedMember mExecute = new("Execute");
/// public override void Execute(INotification notification)
/// {
///     if (!mExecute.Call(instance, notification)) base.Execute(notification);
/// }
/// </code>
/// </example>
/// <param name="name">The name of the script method. Its number of parameters must match the call.</param>
/// <param name="otherName">The name to look for when the script class has no method of the first name.</param>
public struct ForwardedMember(string name, string? otherName = null)
{
    private ScriptMethod? _method;
    private bool _isFound, _isRunning;

    /// <summary>
    /// Whether the method is found by its name alone, whatever its parameters, and only if the script class itself declares it.
    /// </summary>
    public bool IsOwn { get; init; }

    /// <summary>Whether nested calls, made while the script's method runs, are forwarded to the script too.</summary>
    public bool IsOpen { get; init; }

    /// <summary>
    /// The types of the parameters and, last, of the result; needed where the script class has several overloads with as many
    /// parameters.
    /// </summary>
    public Type[]? Types { get; init; }

    /// <summary>Whether the member was called already, and the script class has no such method.</summary>
    public readonly bool IsMissing => _isFound && _method == null;

    public bool Call(ScriptObject? script)
    {
        if (!Enter(script, 0)) return false;
        try { ScriptCall.To(_method!, script!).Run(); }
        finally { _isRunning = false; }
        return true;
    }

    public bool Call<T>(ScriptObject? script, T value)
    {
        if (!Enter(script, 1)) return false;
        try { ScriptCall.To(_method!, script!).With(value).Run(); }
        finally { _isRunning = false; }
        return true;
    }

    public bool Call<T1, T2>(ScriptObject? script, T1 first, T2 second)
    {
        if (!Enter(script, 2)) return false;
        try { ScriptCall.To(_method!, script!).With(first).With(second).Run(); }
        finally { _isRunning = false; }
        return true;
    }

    public bool Call<T1, T2, T3>(ScriptObject? script, T1 first, T2 second, T3 third)
    {
        if (!Enter(script, 3)) return false;
        try { ScriptCall.To(_method!, script!).With(first).With(second).With(third).Run(); }
        finally { _isRunning = false; }
        return true;
    }

    /// <summary>Calls the script's method and returns its result, which must be of this type.</summary>
    public bool Ask<TResult>(ScriptObject? script, out TResult result)
    {
        Unsafe.SkipInit(out result);
        if (!Enter(script, 0)) return false;
        try { result = ScriptCall.To(_method!, script!).Run<TResult>(); }
        finally { _isRunning = false; }
        return true;
    }

    public bool Ask<T, TResult>(ScriptObject? script, T value, out TResult result)
    {
        Unsafe.SkipInit(out result);
        if (!Enter(script, 1)) return false;
        try { result = ScriptCall.To(_method!, script!).With(value).Run<TResult>(); }
        finally { _isRunning = false; }
        return true;
    }

    public bool Ask<T1, T2, TResult>(ScriptObject? script, T1 first, T2 second, out TResult result)
    {
        Unsafe.SkipInit(out result);
        if (!Enter(script, 2)) return false;
        try { result = ScriptCall.To(_method!, script!).With(first).With(second).Run<TResult>(); }
        finally { _isRunning = false; }
        return true;
    }

    public bool Ask<T1, T2, T3, TResult>(ScriptObject? script, T1 first, T2 second, T3 third, out TResult result)
    {
        Unsafe.SkipInit(out result);
        if (!Enter(script, 3)) return false;
        try { result = ScriptCall.To(_method!, script!).With(first).With(second).With(third).Run<TResult>(); }
        finally { _isRunning = false; }
        return true;
    }

    public bool Ask<T1, T2, T3, T4, T5, TResult>(ScriptObject? script, T1 first, T2 second, T3 third, T4 fourth, T5 fifth, out TResult result)
    {
        Unsafe.SkipInit(out result);
        if (!Enter(script, 5)) return false;
        try { result = ScriptCall.To(_method!, script!).With(first).With(second).With(third).With(fourth).With(fifth).Run<TResult>(); }
        finally { _isRunning = false; }
        return true;
    }

    /// <summary>Calls a method whose second parameter is an out parameter.</summary>
    public bool Ask<T, TOut, TResult>(ScriptObject? script, T value, ref TOut second, out TResult result)
    {
        Unsafe.SkipInit(out result);
        if (!Enter(script, 2)) return false;
        try
        {
            object?[] values = [value, null];
            result = (TResult)script!.Type.Domain.Invoke(_method, script, values)!;
            second = (TOut)values[1]!;
        }
        finally { _isRunning = false; }
        return true;
    }

    private bool Enter(ScriptObject? script, int parameterCount)
    {
        // A native constructor may call its own members before the script object is bound to it, and native objects may outlive
        // their script domain by a frame.
        if (script == null || script.Type.Domain.IsOver) return false;
        if (!_isFound) Find(script.Type, parameterCount);
        if (_method == null || _isRunning) return false;
        _isRunning = !IsOpen;
        return true;
    }

    private void Find(ScriptType type, int parameterCount)
    {
        _method = Find(type, name, parameterCount) ?? (otherName == null ? null : Find(type, otherName, parameterCount));
        _isFound = true;
    }

    private readonly ScriptMethod? Find(ScriptType type, string wanted, int parameterCount) =>
        Types != null ? type.GetMethod(wanted, Types[..^1], Types[^1]) : IsOwn ? type.GetMethod(wanted) : type.GetMethod(wanted, parameterCount);
}
