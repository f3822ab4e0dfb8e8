using Cinderhold.Engine;

namespace Cinderhold;

// What a battle asks of the shell. It goes into the shell's own files when the start-up lands.
public partial class AppLaunch
{
    [NotAuthored] public SceneObject? ARuntimeRoot;

    /// <summary>The scripts' own frame stands still, as during a battle.</summary>
    [NotAuthored] public bool isStopILUpdate;
}
