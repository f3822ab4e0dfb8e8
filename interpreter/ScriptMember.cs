using System;

namespace Cinderhold.Interpreter;

/// <summary>A field of a script class, read and written by name.</summary>
public sealed class ScriptField
{
    public string Name => throw new NotImplementedException();

    public object? GetValue(ScriptObject? instance) => throw new NotImplementedException();

    public void SetValue(ScriptObject? instance, object? value) => throw new NotImplementedException();
}

/// <summary>A property of a script class, read and written by name.</summary>
public sealed class ScriptProperty
{
    public string Name => throw new NotImplementedException();

    public object? GetValue(ScriptObject? instance) => throw new NotImplementedException();

    public void SetValue(ScriptObject? instance, object? value) => throw new NotImplementedException();
}
