using System;
using System.Collections.Generic;

namespace Cinderhold.Interpreter;

/// <summary>
/// What native code may be handed in place of a script's function. Any delegate type that a script may name can be
/// made; a convertor is asked first, and a signature named here is made ready before its first use.
/// </summary>
public sealed class ScriptDelegateManager
{
    private readonly List<Type> _signatures = [];
    private readonly List<Type> _convertedTypes = [];
    private readonly Dictionary<Type, Func<Delegate, Delegate>> _convertors = [];

    internal ScriptDelegateManager()
    {
    }

    /// <summary>The procedure and function types registered, in order.</summary>
    public IReadOnlyList<Type> Signatures => _signatures;

    /// <summary>The delegate types that have a convertor, in order.</summary>
    public IReadOnlyList<Type> ConvertedTypes => _convertedTypes;

    public void RegisterProcedure<T1>() => Register(typeof(Action<T1>));
    public void RegisterProcedure<T1, T2>() => Register(typeof(Action<T1, T2>));
    public void RegisterProcedure<T1, T2, T3>() => Register(typeof(Action<T1, T2, T3>));
    public void RegisterProcedure<T1, T2, T3, T4>() => Register(typeof(Action<T1, T2, T3, T4>));

    public void RegisterFunction<TResult>() => Register(typeof(Func<TResult>));
    public void RegisterFunction<T1, TResult>() => Register(typeof(Func<T1, TResult>));
    public void RegisterFunction<T1, T2, TResult>() => Register(typeof(Func<T1, T2, TResult>));
    public void RegisterFunction<T1, T2, T3, TResult>() => Register(typeof(Func<T1, T2, T3, TResult>));
    public void RegisterFunction<T1, T2, T3, T4, TResult>() => Register(typeof(Func<T1, T2, T3, T4, TResult>));

    /// <summary>
    /// Tells how a script's function becomes a <typeparamref name="TDelegate"/>. The convertor is given it as the
    /// generic procedure (Action) or function (Func) of the same parameters.
    /// </summary>
    public void RegisterConvertor<TDelegate>(Func<Delegate, TDelegate> convertor) where TDelegate : Delegate
    {
        if (!_convertors.TryAdd(typeof(TDelegate), convertor))
            throw new InvalidOperationException($"{typeof(TDelegate)} has a convertor already");
        _convertedTypes.Add(typeof(TDelegate));
    }

    /// <summary>Runs the convertor registered for a delegate type; null where there is none.</summary>
    public Delegate? Convert(Delegate wrapped, Type type) =>
        _convertors.TryGetValue(type, out var convertor) ? convertor(wrapped) : null;

    internal bool HasConvertor(Type type) => _convertors.ContainsKey(type);

    private void Register(Type signature)
    {
        if (!_signatures.Contains(signature)) _signatures.Add(signature);
    }
}
