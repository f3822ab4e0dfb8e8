using System;
using System.IO;
using System.Threading;
using Cinderhold.Engine;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Holds the script domain.</summary>
public class HotFixFacade
{
    private static HotFixFacade? _instance;

    public ScriptDomain appdomain = NewDomain();

    static HotFixFacade() => ScriptDomain.Failed += static failure => Log.Exception(failure);

    public static HotFixFacade Instance => _instance ??= new HotFixFacade();

    /// <summary>Creates an empty domain whose scripts may use the members that <see cref="CLRBindings"/> lists.</summary>
    public static ScriptDomain NewDomain()
    {
        var domain = new ScriptDomain();
        CLRBindings.AllowIn(domain.Bindings);
        return domain;
    }

    /// <summary>
    /// Loads the scripts into a temporary domain on a background thread. The interpreter caches its results for all domains, so the
    /// first screen appears a quarter of a second earlier if this happens while the game waits for the network.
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
                // The regular loading of the scripts reports the same error.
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
