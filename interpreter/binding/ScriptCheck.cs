namespace Cinderhold.Interpreter;

/// <summary>Checks the arguments of a native method before it runs, and throws an exception if scripts may not pass them.</summary>
/// <param name="first">The slot of the first argument; the target object of an instance method is not counted.</param>
public delegate void ScriptCheck(ScriptEvalStack stack, int first);
