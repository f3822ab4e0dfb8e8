using Cinderhold.Tests.ScriptBridge;
using Cinderhold.Tests.Update;

namespace Cinderhold.Tests;

/// <summary>
/// The entry point when this assembly is started as a program: by .ci/list-reachable, or as a game process that a test kills.
/// </summary>
internal static class EntryPoint
{
    private static int Main(string[] args) => args is ["list-reachable"] ? ReachableListing.Write() : Player.Run(args);
}
