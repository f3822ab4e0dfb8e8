using System;
using System.IO;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Holds the domain that the scripts run in.</summary>
public class HotFixFacade
{
    private static HotFixFacade? _instance;

    public ScriptDomain appdomain = NewDomain();

    static HotFixFacade() => ScriptDomain.Failed += static failure => Log.Exception(failure);

    public static HotFixFacade Instance => _instance ??= new HotFixFacade();

    /// <summary>An empty domain, whose scripts will reach what <see cref="CLRBindings"/> lists.</summary>
    public static ScriptDomain NewDomain()
    {
        var domain = new ScriptDomain();
        CLRBindings.AllowIn(domain.Bindings);
        return domain;
    }

    /// <summary>
    /// Reads scripts into a domain that runs nothing, on a thread of its own. What the interpreter works out for it
    /// serves the real domain too: the first screen comes a quarter of a second earlier if this was done while the game
    /// waited for the network.
    /// </summary>
    public static void WarmUp(string assemblyPath)
    {
        var worker = new Thread(() =>
        {
            try
            {
                using var domain = NewDomain();
                using (var assembly = File.OpenRead(assemblyPath)) domain.LoadAssembly(assembly);
                new HotFixBinding().CrossBindingAdapter(domain);
                domain.PrepareMethods();
            }
            catch (Exception)
            {
                // The scripts' own loading tells what is wrong with them.
            }
        });
        (worker.IsBackground, worker.Priority) = (true, ThreadPriority.BelowNormal);
        worker.Start();
    }

    public static void ResetStatic()
    {
        ScriptHandlers.RemoveFromEngine();
        _instance?.appdomain?.Dispose();
        _instance = null;
    }
}
