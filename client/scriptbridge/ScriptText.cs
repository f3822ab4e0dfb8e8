using System.Reflection;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Implements ToString for the native objects of script classes.</summary>
internal static class ScriptText
{
    private static readonly MethodInfo _toString = typeof(object).GetMethod(nameof(ToString))!;

    /// <summary>Returns the result of the script's ToString, or the name of the script class if it has none.</summary>
    public static string? Of(ScriptObject instance) =>
        instance.Type.GetOverride(_toString) == null ? instance.Type.FullName : instance.ToString();

    /// <summary>Does the same for a script class whose ToString may call its base method, which then returns the class name.</summary>
    public static string? Of(ScriptObject instance, ref bool isAsking)
    {
        if (isAsking) return instance.Type.FullName;
        isAsking = true;
        try { return Of(instance); }
        finally { isAsking = false; }
    }
}
