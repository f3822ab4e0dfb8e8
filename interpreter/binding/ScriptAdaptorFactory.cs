using System;
using System.Collections.Generic;

namespace Cinderhold.Interpreter;

/// <summary>
/// Lets script classes derive from a native class or implement a native interface. For each script object it creates a native
/// object, the adaptor instance, which forwards its virtual calls to the script.
/// </summary>
public abstract class ScriptAdaptorFactory
{
    /// <summary>The native type that scripts may derive from; null if <see cref="NativeBaseTypes"/> lists several.</summary>
    public abstract Type? NativeBaseType { get; }

    public virtual IReadOnlyList<Type> NativeBaseTypes => NativeBaseType == null ? [] : [NativeBaseType];

    /// <summary>The class of the adaptor instances. Native collections of such script objects have this element type.</summary>
    public abstract Type InstanceType { get; }

    /// <summary>Creates the adaptor instance of a new script object. It must implement <see cref="ScriptAdaptorInstance"/>.</summary>
    public abstract object CreateInstance(ScriptDomain domain, ScriptObject instance);
}
