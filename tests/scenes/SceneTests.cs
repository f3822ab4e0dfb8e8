using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Scenes;

public class SceneTests
{
    public static TheoryData<string> Names => [.. SceneRunner.All.Select(scene => scene.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void Every_scene_runs_its_steps_without_an_error(string name)
    {
        using var world = new World();
        SceneRunner.Run(SceneRunner.Find(name)!, GameLoop.Step);
        Assert.Empty(world.Errors);
        Language.ResetStatic(); // a scene may have loaded the game's texts
    }
}
