using System.IO;
using System.Linq;
using Xunit;

namespace Cinderhold.Tests.ScriptBridge;

public sealed class GameScriptsTests
{
    /// <summary>A refusal names the member: its type belongs into CLRBindings, if it is safe there.</summary>
    [Fact]
    public void The_games_own_scripts_want_nothing_that_is_not_bound()
    {
        using var domain = HotFixFacade.NewDomain();
        using var assembly = File.OpenRead(typeof(ClientStateManager).Assembly.Location);
        domain.LoadAssembly(assembly);
        Assert.True(domain.LoadedTypes.ContainsKey(nameof(ClientStateManager)));
    }

    /// <summary>A new type belongs into CLRBindings: whole if it is safe there, else among those that are only passed on.</summary>
    [Fact]
    public void What_bound_members_take_and_give_can_be_named()
    {
        using var domain = HotFixFacade.NewDomain();
        var unnamed = domain.Bindings.FindUnnamed(typeof(AppLaunch).Assembly, typeof(Cinderhold.Engine.EngineObject).Assembly).Select(type => type.FullName);
        Assert.True(!unnamed.Any(), string.Join(", ", unnamed));
    }
}
