using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Holds the domain that the scripts run in.</summary>
public class HotFixFacade
{
    private static HotFixFacade? _instance;

    public ScriptDomain appdomain = new();

    public static HotFixFacade Instance => _instance ??= new HotFixFacade();

    public static void ResetStatic()
    {
        _instance?.appdomain?.Dispose();
        _instance = null;
    }
}
