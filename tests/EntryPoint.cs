using Cinderhold.Tests.ScriptBridge;
using Cinderhold.Tests.Update;

namespace Cinderhold.Tests;

/// <summary>What this assembly does when it is started as a program: for .ci/list-reachable, and as a game that a test kills.</summary>
internal static class EntryPoint
{
    private static int Main(string[] args) => args is ["list-reachable"] ? ReachableListing.Write() : Player.Run(args);
}
