using System;
using System.IO;
using System.Reflection;
using System.Reflection.Emit;
using Cinderhold.Interpreter;
using Cinderhold.SampleHost;

namespace Cinderhold.Tests.Interpreter;

/// <summary>Creates script assemblies that no compiler would produce, with a class "Forged" and its static method "Run".</summary>
internal static class Forged
{
    public static MemoryStream Assembly(Type result, Action<ILGenerator> body, Action<TypeBuilder>? more = null)
    {
        var assembly = new PersistedAssemblyBuilder(new AssemblyName("Forged"), typeof(object).Assembly);
        var type = assembly.DefineDynamicModule("Forged").DefineType("Forged", TypeAttributes.Public);
        more?.Invoke(type);
        var il = type.DefineMethod("Run", MethodAttributes.Public | MethodAttributes.Static, result, []).GetILGenerator();
        body(il);
        type.CreateType();
        var stream = new MemoryStream();
        assembly.Save(stream);
        stream.Position = 0;
        return stream;
    }

    public static object? Run(Type result, Action<ILGenerator> body, Action<TypeBuilder>? more = null)
    {
        using var domain = new ScriptDomain();
        domain.Bindings.Allow(typeof(Creature).Assembly).Deny(typeof(Vault)).Deny(typeof(Village), "Ring");
        domain.LoadAssembly(Assembly(result, body, more));
        return domain.Invoke(domain.LoadedTypes["Forged"].GetMethod("Run"), null);
    }
}
