using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Holds the domain that the scripts run in.</summary>
public class HotFixFacade
{
    private static HotFixFacade? _instance;

    public ScriptDomain appdomain = NewDomain();

    public static HotFixFacade Instance => _instance ??= new HotFixFacade();

    /// <summary>An empty domain, whose scripts will reach what <see cref="CLRBindings"/> lists.</summary>
    public static ScriptDomain NewDomain()
    {
        var domain = new ScriptDomain();
        CLRBindings.AllowIn(domain.Bindings);
        return domain;
    }

    public static void ResetStatic()
    {
        _instance?.appdomain?.Dispose();
        _instance = null;
    }
}
