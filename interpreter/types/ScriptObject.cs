using System;

namespace Cinderhold.Interpreter;

/// <summary>An instance of a script class. Each class has a type of its own below this one, which adds its fields.</summary>
public abstract class ScriptObject
{
    private ScriptType _type = null!;

    public ScriptType Type => _type;

    /// <summary>What native code holds in its place, when the class derives from a native type with an adaptor.</summary>
    public object? NativeInstance => Half ?? (_type.HasHalfOnDemand ? _type.MakeHalf(this) : null);

    internal object? Half { get; set; }

    /// <summary>The delegates made of this object's methods: the same method gives the same one, so that it can be taken off an event.</summary>
    internal BoundDelegate? Delegates { get; set; }

    /// <summary>The text that the script class gives, or its name.</summary>
    public override string? ToString()
    {
        var method = _type.Resolve(_type.Domain.Root.ToStringMethod);
        return method == null ? _type.NameInTexts : (string?)_type.Domain.Invoke(method, this);
    }

    public override bool Equals(object? other)
    {
        var method = _type.Resolve(_type.Domain.Root.EqualsMethod);
        return method == null ? ReferenceEquals(this, SlotAccess.ToScript(other)) : (bool)_type.Domain.Invoke(method, this, other)!;
    }

    public override int GetHashCode()
    {
        var method = _type.Resolve(_type.Domain.Root.GetHashCodeMethod);
        return method == null ? System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this) : (int)_type.Domain.Invoke(method, this)!;
    }

    internal void SetType(ScriptType type) => _type = type;

    /// <summary>A copy of the fields. The native half and the delegates stay with the original.</summary>
    internal ScriptObject Copy()
    {
        var copy = (ScriptObject)MemberwiseClone();
        copy.Half = null;
        copy.Delegates = null;
        return copy;
    }
}

/// <summary>One of the delegates made of an object's methods, and the next one.</summary>
internal sealed record BoundDelegate(ScriptMethod Method, Type DelegateType, Delegate Delegate, BoundDelegate? Next);
