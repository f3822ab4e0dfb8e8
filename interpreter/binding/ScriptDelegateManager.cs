using System;
using System.Collections.Generic;

namespace Cinderhold.Interpreter;

/// <summary>
/// What native code may be handed in place of a script's function. Any delegate type that a script may name can be
/// made when it is first needed; those named here can be made ready before. A convertor, where there is one, is asked
/// first.
/// </summary>
public sealed class ScriptDelegateManager
{
    private readonly List<Type> _types = [];
    private readonly Dictionary<Type, Func<Delegate, Delegate>> _convertors = [];

    internal ScriptDelegateManager()
    {
    }

    /// <summary>The delegate types that scripts are expected to hand over, in order.</summary>
    public IReadOnlyList<Type> Types => _types;

    public void Register(params Type[] delegateTypes)
    {
        foreach (var type in delegateTypes)
        {
            if (!type.IsSubclassOf(typeof(Delegate))) throw new ArgumentException($"{type} is no delegate type");
            if (_types.Contains(type)) throw new InvalidOperationException($"{type} is registered already");
            _types.Add(type);
        }
    }

    /// <summary>
    /// Tells how a script's function becomes a <typeparamref name="TDelegate"/>. The convertor is given it as the
    /// generic procedure (Action) or function (Func) of the same parameters.
    /// </summary>
    public void RegisterConvertor<TDelegate>(Func<Delegate, TDelegate> convertor) where TDelegate : Delegate
    {
        if (!_convertors.TryAdd(typeof(TDelegate), convertor))
            throw new InvalidOperationException($"{typeof(TDelegate)} has a convertor already");
    }

    /// <summary>Runs the convertor registered for a delegate type; null where there is none.</summary>
    internal Delegate? Convert(Delegate wrapped, Type type) =>
        _convertors.TryGetValue(type, out var convertor) ? convertor(wrapped) : null;

    internal bool HasConvertor(Type type) => _convertors.ContainsKey(type);
}
