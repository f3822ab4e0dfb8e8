using System;
using System.Reflection;

namespace Cinderhold.Interpreter;

/// <summary>The virtual methods of object, used to find their overrides in scripts.</summary>
internal sealed class RootMethods(ScriptDomain domain)
{
    private const BindingFlags Instance = BindingFlags.Instance | BindingFlags.Public;

    public ScriptMethod ToStringMethod { get; } = Make(domain, nameof(ToString));

    public ScriptMethod EqualsMethod { get; } = Make(domain, nameof(Equals));

    public ScriptMethod GetHashCodeMethod { get; } = Make(domain, nameof(GetHashCode));

    public ScriptMethod Of(string name) => name switch
    {
        nameof(ToString) => ToStringMethod,
        nameof(Equals) => EqualsMethod,
        nameof(GetHashCode) => GetHashCodeMethod,
        _ => throw new ArgumentOutOfRangeException(nameof(name), name, "no method of the root"),
    };

    private static ScriptMethod Make(ScriptDomain domain, string name)
    {
        var method = typeof(object).GetMethod(name, Instance)!;
        var parameters = Array.ConvertAll(method.GetParameters(), p => domain.Types.Native(p.ParameterType));
        return new ScriptMethod(domain.Types.Native(typeof(object)), method, parameters, domain.Types.Native(method.ReturnType), []);
    }
}
