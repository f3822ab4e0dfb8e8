using System;
using System.IO;
using Cinderhold.Interpreter;
using Cinderhold.Tests.Engine;

namespace Cinderhold.Tests.ScriptBridge;

/// <summary>A running engine with the sample scripts, loaded in the same way as the game's own.</summary>
public sealed class ScriptHost : IDisposable
{
    /// <param name="scripts">Any class of the script assembly to load; null loads the sample.</param>
    public ScriptHost(Type? scripts = null)
    {
        HotFixFacade.ResetStatic();
        HotFixBinding.ResetStatic();
        string path = (scripts ?? typeof(Walker)).Assembly.Location;
        using var assembly = File.OpenRead(path);
        using var symbols = File.OpenRead(Path.ChangeExtension(path, ".pdb"));
        Domain.LoadAssembly(assembly, symbols);
        HotFixBinding.instance.Init();
        HotFixUtilHelper.Init();
    }

    public static ScriptDomain Domain => HotFixFacade.Instance.appdomain;

    public World World { get; } = new();

    public object? Run(string type, string method, params object?[] args) => HotFixUtilHelper.InvokeMethod(type, method, args);

    public void Dispose()
    {
        HotFixFacade.ResetStatic();
        World.Dispose();
    }
}
