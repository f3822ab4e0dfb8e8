namespace Cinderhold.Interpreter;

/// <summary>What the type parameters stand for where a signature is read.</summary>
internal readonly record struct GenericContext(ScriptType[] TypeArguments, ScriptType[] MethodArguments);
