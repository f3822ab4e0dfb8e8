using System;
using System.IO;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Interpreter;
using Cinderhold.Packer;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Xunit;
using ZAD.Framework.Map;

namespace Cinderhold.Tests.Map;

/// <summary>Plays the world map in the running game with the pointer.</summary>
public sealed class WorldPlayTests : IDisposable
{
    private readonly World _world = new();

    public void Dispose() => _world.Dispose();

    private static string? State => (GameStage.Call("States", "get_Current") as ScriptObject)?.Type.Name;

    [Fact]
    public void The_wheel_leads_out_and_back_and_taps_tell_what_stands_there()
    {
        using var game = new GameStage();
        TurnWheelUntil("WorldState", -1);
        GameStage.Until(static () => CameraManager.instance.GetCurrentScale() == WorldStage.NearScale, "the world");
        GameStage.Until(static () => WorldStage.HasArrived && WorldStage.IsSettled, "the end of the flight");
        _world.Step(5);

        // A tap on the heads of a horde selects the horde, although the ground at that point belongs to a grid behind it.
        Assert.Equal("Shambling Dead, level 1 | X:570   Y:564", Tap(570, 566));
        Assert.Equal("[WW] Maren | X:564   Y:548", Tap(564, 548));
        // The card has covered this town, so the view moves.
        GameStage.Until(static () => CameraManager.instance.CameraState == CameraConst.IdleState, "the end of the movement");
        Assert.InRange(WorldStage.OnScreen(564, 548).Y, 640, Screen.Height);
        Assert.Equal("Open country | X:567   Y:551", Tap(567, 551));
        Assert.Equal("Rock and water | X:563   Y:570", Tap(563, 570));

        AssertIsAskedAhead();
        GameStage.Call("WorldState", "Show", 5000, -3);
        GameStage.Until(static () => Card() == "Open country | X:1199   Y:0", "the place of a link");
        Assert.Null(MapManager.instance.GetEntity(MapObjectDisplayType.ALLIANCE_CENTER, 1));
        WorldStage.Jump(MapUtils.selfCityX, MapUtils.selfCityY, WorldStage.NearScale);
        TurnWheelUntil("TownState", 1);
        GameStage.Until(static () => SelfCityDataBrdige.isInCity && MapManager.instance.IsSettled, "the town");
        Assert.DoesNotContain(Cinderhold.Engine.Scenes.FindAll<Transform>(), shown => shown.Name is "TownPlate(Clone)" or "Wood(Clone)");

        // A flight that is in progress when the player leaves the map must not continue when he returns to the town.
        GameStage.Until(static () => WorldStage.HasArrived, "the end of the flight");
        WorldStage.FlyOut();
        GameStage.Call("WorldState", "Show", 100, 100);
        _world.Step(2);
        GameStage.Call("States", "LeaveAll");
        GameStage.Call("States", "GoHome");
        _world.Step(30);
        Assert.Equal((CameraConst.IdleState, true), (CameraManager.instance.CameraState, SelfCityDataBrdige.isInCity));
        Assert.Empty(_world.Errors);
    }

    [Fact]
    public void A_broken_map_and_bitmap_are_told_and_town_and_neighbors_are_still_there()
    {
        string packaged = Folders.Packaged, copy = Directory.CreateTempSubdirectory("cinderhold-packed-").FullName;
        foreach (string file in Directory.EnumerateFiles(packaged, "*", SearchOption.AllDirectories))
        {
            var to = new FileInfo(Path.Combine(copy, Path.GetRelativePath(packaged, file)));
            to.Directory!.Create();
            if (to.Name is "Map_1.bytes" or "MapBlock_1.bytes") WriteShorter(file, to);
            else to.CreateAsSymbolicLink(file);
        }
        Folders.Packaged = copy;
        try
        {
            using var game = new GameStage();
            WorldStage.FlyOut();
            Assert.Equal(0, MapManager.instance.GetCollction(MapObjectDisplayType.TREE).Count);
            Assert.InRange(MapManager.instance.GetCollction(MapObjectDisplayType.CITY).Count, 2, 20);
            WorldStage.FlyHome();
        }
        finally
        {
            Folders.Packaged = packaged;
            Directory.Delete(copy, recursive: true);
        }
        Assert.Contains(_world.Errors, error => error.Contains("The world has no scenery: Bytes/Map_1: map file, byte"));
        Assert.All(_world.Errors, error => Assert.Matches("has no scenery|Map block file is wrong!", error));
    }

    /// <summary>Asserts that the districts beyond all four corners of the view were requested before the player comes there.</summary>
    private static void AssertIsAskedAhead()
    {
        const int Ahead = 45, DistrictSide = 60, DistrictsInRow = 20;
        var neighbors = ((ScriptAdaptorInstance)WorldStage.Neighbors!).ScriptObject!;
        var staleAt = (double[])neighbors.Type.GetField("_staleAt")!.GetValue(neighbors)!;
        var view = (RectInt)neighbors.Type.GetField("_viewport")!.GetValue(neighbors)!;
        foreach (int x in new[] { view.X - Ahead, view.XMax + Ahead })
            foreach (int y in new[] { view.Y - Ahead, view.YMax + Ahead })
                Assert.True(staleAt[x / DistrictSide + y / DistrictSide * DistrictsInRow] > 0, $"{x}, {y}");
    }

    private static void WriteShorter(string from, FileInfo to)
    {
        var file = new PackedFileBuilder();
        file.Add(nameof(TextAsset), Path.GetFileNameWithoutExtension(from)).WriteBytes(PackedText.Read(from).AsSpan()[..^1]);
        File.WriteAllBytes(to.FullName, file.ToArray(to.Name));
    }

    private static string? Card()
    {
        var card = Cinderhold.Engine.Scenes.FindAll<Transform>().Find(shown => shown.Name == "PlaceCard(Clone)");
        return card == null ? null : string.Join(" | ", new[] { "title", "where" }.Select(
            part => card.Find("bottom/card/" + part)!.GetComponent<Label>()!.text.Split("   ·")[0]));
    }

    private string? Tap(int x, int y)
    {
        if (Card() != null) GameStage.Call("EscapeKey", "Press");
        var at = WorldStage.OnScreen(x, y);
        foreach (bool isDown in new[] { true, true, false, false, false })
        {
            Input.Feed(new InputFrame { Pointer = at, PointerDown = isDown });
            _world.Step();
        }
        return Card();
    }

    private void TurnWheelUntil(string state, int notch)
    {
        for (int frame = 0; frame < 300 && State != state; frame++)
        {
            Input.Feed(new InputFrame { Pointer = new Vector2(Screen.Width, Screen.Height) / 2, Wheel = frame % 10 == 0 ? notch : 0 });
            _world.Step();
        }
        Input.Feed(new InputFrame());
        Assert.Equal(state, State);
    }
}
