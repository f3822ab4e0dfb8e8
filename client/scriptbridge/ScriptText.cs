using System.Reflection;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>What the native half of a script object says when it is asked for a text.</summary>
internal static class ScriptText
{
    private static readonly MethodInfo _toString = typeof(object).GetMethod(nameof(ToString))!;

    /// <summary>The text that the script class gives, or its name.</summary>
    public static string? Of(ScriptObject instance) =>
        instance.Type.GetOverride(_toString) == null ? instance.Type.FullName : instance.ToString();
}
