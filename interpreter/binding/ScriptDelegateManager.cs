using System;
using System.Collections.Generic;

namespace Cinderhold.Interpreter;

/// <summary>
/// Converts script functions to native delegates. All delegate types that scripts may use are supported; registered types can be
/// prepared in advance. If a type has a convertor, the convertor creates the delegate.
/// </summary>
public sealed class ScriptDelegateManager
{
    private readonly List<Type> _types = [];
    private readonly Dictionary<Type, Func<Delegate, Delegate>> _convertors = [];

    internal ScriptDelegateManager()
    {
    }

    /// <summary>The delegate types to prepare, in this order.</summary>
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
    /// Registers a function that creates delegates of the type <typeparamref name="TDelegate"/>. It receives the script function as
    /// an Action or Func with the same parameters.
    /// </summary>
    public void RegisterConvertor<TDelegate>(Func<Delegate, TDelegate> convertor) where TDelegate : Delegate
    {
        if (!_convertors.TryAdd(typeof(TDelegate), convertor))
            throw new InvalidOperationException($"{typeof(TDelegate)} has a convertor already");
    }

    /// <summary>Calls the convertor of a delegate type; returns null if there is none.</summary>
    internal Delegate? Convert(Delegate wrapped, Type type) =>
        _convertors.TryGetValue(type, out var convertor) ? convertor(wrapped) : null;

    internal bool HasConvertor(Type type) => _convertors.ContainsKey(type);
}
