using System.IO;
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
}
