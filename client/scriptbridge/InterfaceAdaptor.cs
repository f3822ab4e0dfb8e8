using System;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Base class of the native objects of script classes that only implement native interfaces.</summary>
public abstract class InterfaceAdaptor(ScriptObject? instance) : ScriptAdaptorInstance
{
    protected ScriptObject? instance = instance;

    public ScriptObject? ScriptObject
    {
        get => instance;
        set => instance = value;
    }

    // Native collections of such classes hold the adaptor instances, and must compare and print them as the script does.
    public override bool Equals(object? other) => other is InterfaceAdaptor { instance: { } script }
        ? instance is IEquatable<ScriptObject> own && own.Equals(script) : ReferenceEquals(this, other);

    public override int GetHashCode() => instance?.GetHashCode() ?? base.GetHashCode();

    public override string? ToString() => instance == null ? base.ToString() : instance.ToString();
}
