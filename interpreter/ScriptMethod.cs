using System;
using System.Collections.Generic;
using System.Reflection;

namespace Cinderhold.Interpreter;

/// <summary>A method that scripts call: one of theirs, or a native one bound for them.</summary>
public sealed partial class ScriptMethod
{
    public string Name => throw new NotImplementedException();

    public ScriptType DeclaringType => throw new NotImplementedException();

    public int ParameterCount => throw new NotImplementedException();

    public bool IsStatic => throw new NotImplementedException();

    /// <summary>The native method, when this is one.</summary>
    public MethodBase? Native => throw new NotImplementedException();

    /// <summary>What a generic method is called for; script types too, where <see cref="Native"/> shows only what stands for them.</summary>
    public IReadOnlyList<ScriptType> GenericArguments => throw new NotImplementedException();
}
