using System.IO;

namespace Cinderhold.Scenes;

/// <summary>Loads the game's scripts, since the client calls some of their methods by name.</summary>
internal static class GameScripts
{
    public static void Load()
    {
        var domain = HotFixFacade.Instance.appdomain = HotFixFacade.NewDomain();
        HotFixBinding.instance.Clear();
        using var assembly = File.OpenRead(typeof(ClientStateManager).Assembly.Location);
        domain.LoadAssembly(assembly);
        HotFixBinding.instance.Init();
        HotFixUtilHelper.ResetStatic();
    }

    public static void Forget() => HotFixFacade.ResetStatic();
}
