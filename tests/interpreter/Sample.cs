using System;
using System.IO;
using System.Reflection;
using Cinderhold.Interpreter;
using Cinderhold.SampleHost;

namespace Cinderhold.Tests.Interpreter;

/// <summary>The sample assembly, loaded both by the runtime and by the interpreter.</summary>
internal static class Sample
{
    public static Assembly Native => typeof(Cinderhold.Sample.Basics).Assembly;

    public static ScriptDomain Load(Action<ScriptDomain>? prepare = null)
    {
        var domain = new ScriptDomain();
        domain.Bindings.Allow(typeof(Creature).Assembly).Deny(typeof(Vault));
        domain.RegisterAdaptor(new CreatureAdaptor());
        prepare?.Invoke(domain);
        string path = Native.Location;
        using var assembly = File.OpenRead(path);
        using var symbols = File.OpenRead(Path.ChangeExtension(path, ".pdb"));
        domain.LoadAssembly(assembly, symbols);
        return domain;
    }

    public static object? Run(this ScriptDomain domain, string type, string method, params object?[] args) =>
        domain.Invoke(domain.LoadedTypes["Cinderhold.Sample." + type].GetMethod(method, args.Length), null, args);
}
