using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Xunit;
using ZAD.Framework.Map;
using ZAD.Game.Map.City;

namespace Cinderhold.Tests.Map;

public sealed class MapCurtainTests
{
    private const string Picture = "MapStill(Clone)";

    [Fact]
    public void The_title_stays_until_the_town_is_complete()
    {
        using var world = new World();
        using var game = new GameStage(isNewPlayer: true);
        GameStage.Call("Opening", "Pass");
        var play = Cinderhold.Engine.Scenes.Find("TitleScreen(Clone)")!.Transform.Find("bottom/play")!.SceneObject;
        EventListener.Get(play).onClick!(play);
        GameStage.Until(static () => Cinderhold.Engine.Scenes.Find(Picture) != null, "the picture of the title");
        var cover = Cinderhold.Engine.Scenes.Find(Picture)!.GetComponent<BoxCollider>()!;
        GameStage.Until(() => !cover.Enabled, "the town", frame: 0.0005f); // the limit after which the picture goes anyway is not reached
        Assert.True(CityHallEntity.selfCityHall != null && MapManager.instance.IsSettled);
        GameStage.Until(static () => Cinderhold.Engine.Scenes.Find(Picture) == null, "the picture to fade");
        Assert.Empty(world.Errors);
    }
}
