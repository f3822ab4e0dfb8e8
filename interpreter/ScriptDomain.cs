namespace Cinderhold.Interpreter;

/// <summary>The world that downloaded scripts live in: their types, what they may reach, and their statics.</summary>
public sealed class ScriptDomain;
