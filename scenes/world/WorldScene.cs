using System.Collections.Generic;

namespace Cinderhold.Scenes;

/// <summary>Shows the world map with the game's scripts and a service. It can be played.</summary>
public sealed class WorldScene : VisualScene
{
    private GameStage _game = null!;

    public override string About => "the world map in the running game: near, a march, the middle zoom, far, the edge of the block";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("near", static () => Look(MapUtils.selfCityX, MapUtils.selfCityY, WorldStage.NearScale), 0.5f),
        new("a march", static () => Look(568, 532, WorldStage.NearScale), 0.5f),
        new("middle", static () => Look(MapUtils.selfCityX - 6, MapUtils.selfCityY, WorldStage.MiddleScale), 0.5f),
        new("far", static () => Look(MapUtils.selfCityX, MapUtils.selfCityY, WorldStage.FarScale), 0.5f),
        new("the edge of the block", static () => Look(4, 1190, WorldStage.MiddleScale), 0.5f),
    ];

    public override void Build()
    {
        _game = new GameStage();
        (WeatherManager.Instance.GetWeather(WeatherType.DayAndNight) as WeatherDayAndNight)?
            .SetState(WeatherDayAndNight.State.Day, WeatherDayAndNight.stage_2, true);
        WorldStage.FlyOut();
    }

    public override void Close() => _game.Dispose();

    private static void Look(int x, int y, float scale)
    {
        WorldStage.Jump(x, y, scale);

        // The map handles the new viewport in the next frame.
        int frames = 0;
        GameAssets.Until(() => ++frames > 2 && WorldStage.IsSettled);
    }
}
