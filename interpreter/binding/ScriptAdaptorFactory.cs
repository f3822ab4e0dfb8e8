using System;
using System.Collections.Generic;

namespace Cinderhold.Interpreter;

/// <summary>
/// Lets script classes derive from one native class, or implement one native interface: it makes the native object
/// that stands for a script object and hands its virtual calls on to the script.
/// </summary>
public abstract class ScriptAdaptorFactory
{
    /// <summary>The native type that scripts may derive from; none where <see cref="NativeBaseTypes"/> names several.</summary>
    public abstract Type? NativeBaseType { get; }

    public virtual IReadOnlyList<Type> NativeBaseTypes => NativeBaseType == null ? [] : [NativeBaseType];

    /// <summary>The class of the instances: what native collections of such script objects hold.</summary>
    public abstract Type InstanceType { get; }

    /// <summary>Makes the native half of a new script object. It is an <see cref="ScriptAdaptorInstance"/>.</summary>
    public abstract object CreateInstance(ScriptDomain domain, ScriptObject instance);
}
