namespace Cinderhold.Interpreter;

/// <summary>
/// Runs in place of a native method that a script calls.
/// The arguments lie on the stack below <paramref name="top"/>, the last one at <c>top - 1</c>, the target of an
/// instance method below the first. The result goes into the lowest slot taken.
/// </summary>
/// <param name="stack">The evaluation stack of the calling thread. It also provides the script's call stack.</param>
/// <param name="top">The first free slot.</param>
/// <param name="method">The called method. For a generic method it contains the script types of the call.</param>
/// <param name="isNewObject">For a constructor: whether it creates a new value. Otherwise the slot below the first argument
/// contains a reference to the value to set.</param>
/// <returns>The slot above the result; the lowest slot used if there is no result.</returns>
public delegate int ScriptRedirection(ScriptEvalStack stack, int top, ScriptMethod method, bool isNewObject);
