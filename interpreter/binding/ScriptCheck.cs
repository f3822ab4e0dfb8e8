namespace Cinderhold.Interpreter;

/// <summary>Looks at the arguments of a native method before it runs, and throws if a script may not pass them.</summary>
/// <param name="first">The slot of the first argument; the target of an instance method does not count.</param>
public delegate void ScriptCheck(ScriptEvalStack stack, int first);
