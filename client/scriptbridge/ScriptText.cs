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

    /// <summary>The same for a script class whose text may ask its base, which then gives the name.</summary>
    public static string? Of(ScriptObject instance, ref bool isAsking)
    {
        if (isAsking) return instance.Type.FullName;
        isAsking = true;
        try { return Of(instance); }
        finally { isAsking = false; }
    }
}
