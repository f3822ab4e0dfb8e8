using System;
using System.Collections;
using System.Collections.Generic;
using Cinderhold.Interpreter;

namespace Cinderhold.Tests.Interpreter;

/// <summary>Adaptors for interfaces and collections of the class library, as a host may have them.</summary>
public static class InterfaceAdaptors
{
    public static ScriptAdaptorFactory[] All =>
    [
        new Factory<Routine>([typeof(IEnumerator<object>), typeof(IEnumerator), typeof(IDisposable)], (d, o) => new Routine(d, o)),
        new Factory<Sequence>([typeof(IEnumerable)], (d, o) => new Sequence(d, o)),
        new Factory<Comparable>([typeof(IComparable)], (d, o) => new Comparable(d, o)),
        new Factory<ObjectList>([typeof(List<ScriptObject>)], (_, o) => new ObjectList(o)),
    ];

    private sealed class Factory<T>(Type[] types, Func<ScriptDomain, ScriptObject, object> make) : ScriptAdaptorFactory
    {
        public override Type? NativeBaseType => types.Length == 1 ? types[0] : null;
        public override IReadOnlyList<Type> NativeBaseTypes => types;
        public override Type InstanceType => typeof(T);
        public override object CreateInstance(ScriptDomain domain, ScriptObject instance) => make(domain, instance);
    }

    public abstract class Adaptor(ScriptDomain domain, ScriptObject instance) : ScriptAdaptorInstance
    {
        public ScriptObject ScriptObject => instance;

        public override bool Equals(object? other) =>
            other is Adaptor adaptor && ((IEquatable<ScriptObject>)instance).Equals(adaptor.ScriptObject);

        public override int GetHashCode() => instance.GetHashCode();

        public override string? ToString() => instance.ToString();

        protected object? Call(string name, string explicitName, params object?[] args)
        {
            var method = instance.Type.GetMethod(name, args.Length) ?? instance.Type.GetMethod(explicitName, args.Length);
            return method == null ? null : domain.Invoke(method, instance, args);
        }
    }

    public sealed class Routine(ScriptDomain domain, ScriptObject instance) : Adaptor(domain, instance), IEnumerator<object>
    {
        public object Current => Call("get_Current", "System.Collections.IEnumerator.get_Current")!;
        public bool MoveNext() => (bool)(Call("MoveNext", "MoveNext") ?? false);
        public void Reset() => Call("Reset", "Reset");
        public void Dispose() => Call("Dispose", "System.IDisposable.Dispose");
    }

    public sealed class Sequence(ScriptDomain domain, ScriptObject instance) : Adaptor(domain, instance), IEnumerable
    {
        public IEnumerator GetEnumerator() => (IEnumerator)Call("GetEnumerator", "System.Collections.IEnumerable.GetEnumerator")!;
    }

    public sealed class Comparable(ScriptDomain domain, ScriptObject instance) : Adaptor(domain, instance), IComparable
    {
        public int CompareTo(object? other) => (int)Call("CompareTo", "System.IComparable.CompareTo", other)!;
    }

    public sealed class ObjectList(ScriptObject instance) : List<ScriptObject>, ScriptAdaptorInstance
    {
        public ScriptObject ScriptObject => instance;
    }
}
