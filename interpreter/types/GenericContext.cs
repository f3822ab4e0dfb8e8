namespace Cinderhold.Interpreter;

/// <summary>The type arguments with which a signature is decoded.</summary>
internal readonly record struct GenericContext(ScriptType[] TypeArguments, ScriptType[] MethodArguments);
