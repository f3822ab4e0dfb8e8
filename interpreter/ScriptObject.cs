using System;

namespace Cinderhold.Interpreter;

/// <summary>An instance of a script class.</summary>
public abstract partial class ScriptObject
{
    public ScriptType Type => throw new NotImplementedException();

    /// <summary>What native code holds in its place, when the class derives from a native type with an adaptor.</summary>
    public object? NativeInstance => throw new NotImplementedException();
}
