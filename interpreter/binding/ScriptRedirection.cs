namespace Cinderhold.Interpreter;

/// <summary>
/// Runs in place of a native method that a script calls.
/// The arguments lie on the stack below <paramref name="top"/>, the last one at <c>top - 1</c>, the target of an
/// instance method below the first. The result goes into the lowest slot taken.
/// </summary>
/// <param name="stack">The evaluation stack of the calling thread; it also tells the script's call stack.</param>
/// <param name="top">The first free slot.</param>
/// <param name="method">The method called, with the script types that a generic one was called for.</param>
/// <param name="isNewObject">
/// For a constructor: whether it makes a new value. If not, the slot below the first argument refers to the value to set.
/// </param>
/// <returns>The slot above the result, or the lowest slot taken if there is none.</returns>
public delegate int ScriptRedirection(ScriptEvalStack stack, int top, ScriptMethod method, bool isNewObject);
