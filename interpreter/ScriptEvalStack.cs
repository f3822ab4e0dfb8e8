using System;

namespace Cinderhold.Interpreter;

/// <summary>The evaluation stack of one thread. Redirections find the arguments of a call on it.</summary>
public sealed partial class ScriptEvalStack
{
    public ref ScriptSlot this[int position] => throw new NotImplementedException();

    /// <summary>The value at a slot, which may lie there, be boxed, or be referred to. Script objects come as their native halves where T asks for them.</summary>
    public T Read<T>(int position) => throw new NotImplementedException();

    public void Write<T>(int position, T value) => throw new NotImplementedException();

    /// <summary>Sets the variable that the slot refers to: the value that a constructor is called on.</summary>
    public void WriteTo<T>(int position, T value) => throw new NotImplementedException();

    /// <summary>Empties a slot, so that it keeps no object alive.</summary>
    public void Release(int position) => this[position] = default;

    /// <summary>The script methods that run now, the innermost first, with lines where symbols are loaded.</summary>
    public string CallStack => throw new NotImplementedException();
}
