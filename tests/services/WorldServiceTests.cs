/*
 * Tests what players see and fight on the shared map, through the same requests that a game sends.
 * The constructor sets up the players, towns and world on one database and one movable clock, then
 * enters the first player, whose town is the center of the views that Around asks for. Most tests
 * pick a horde from such a view, beat it and look again after moving the clock. The last test
 * leaves requests aside and checks the plan of the world against the packaged map.
 */
using System;
using System.IO;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Services.Game;
using Cinderhold.Services.Player;
using Cinderhold.Services.Storage;
using Cinderhold.Services.Towns;
using Cinderhold.Services.Worlds;
using Framework.MapEditorRuntime;
using Xunit;

namespace Cinderhold.Tests.Services;

/// <summary>Tests the game service's world with the game's own map and tables.</summary>
public sealed class WorldServiceTests : IDisposable
{
    private const int Player = 7, Neighbor = 8;

    private readonly Database _database = Database.InMemory();
    private readonly Clock _clock = new();
    private readonly Requests _requests;
    private readonly TownService _towns;
    /// <summary>
    /// The town as it was on entering. Tests measure later goods against it, and Around takes its
    /// position from it.
    /// </summary>
    private readonly Town _town;

    /// <summary>
    /// The order matters: the world service needs the town service, and Enter sends requests that
    /// the handlers set up before it have to answer.
    /// </summary>
    public WorldServiceTests()
    {
        _requests = new Requests(_database, _clock);
        Players.Handle(_requests, static () => 0);
        _towns = new TownService(_requests, Folders.Packaged);
        _ = new WorldService(_requests, _towns);
        _town = Enter(Player);
    }

    public void Dispose() => _database.Dispose();

    private sealed class Clock : TimeProvider
    {
        /// <summary>
        /// Time since a fixed start. Tests also take from it, to play a clock that is set back.
        /// </summary>
        public TimeSpan Passed;

        public override DateTimeOffset GetUtcNow() => DateTimeOffset.UnixEpoch.AddYears(50) + Passed;
    }

    [Fact]
    public void Two_players_see_each_other_s_towns()
    {
        var other = Enter(Neighbor);
        // Finds the neighbor by position, so this also shows that his town lies within 30 tiles of
        // the first player's.
        var seen = Assert.Single(Around(Player).Towns, town => (town.X, town.Y) == (other.WorldX, other.WorldY));
        Assert.Equal(("Keeper 8", 1), (seen.Name, seen.Level));
        Assert.Contains(Around(Neighbor).Towns, town => town.Name == "Keeper 7");
    }

    [Fact]
    public void A_horde_pays_once_a_day_and_is_gone_only_for_who_beat_it()
    {
        Enter(Neighbor);
        // The lowest level is chosen because a new town's hall is at level 1 and stronger hordes
        // are refused.
        var horde = Around(Player).Hordes.MinBy(one => one.Level)!;
        var paid = _requests.Ask(Player, new CgBeatHorde { HordeId = horde.Id });
        Assert.Equal("refuse_horde_beaten",
            Assert.Throws<Refusal>(() => _requests.Ask(Player, new CgBeatHorde { HordeId = horde.Id })).Message);
        Assert.Equal(_town.Goods[Goods.Food] + 80, paid.Goods[Goods.Food]);
        // Entering again shows that the reward was stored, and not just put into the answer.
        Assert.Equal(paid.Goods[Goods.Food], _requests.Ask(Player, new CgEnterTown()).Goods[Goods.Food]);
        Assert.DoesNotContain(Around(Player).Hordes, one => one.Id == horde.Id);
        Assert.Contains(Around(Neighbor).Hordes, one => one.Id == horde.Id);

        // After 23 hours the horde is still away. One hour more makes exactly 24, and at that
        // moment it is already back.
        _clock.Passed += TimeSpan.FromHours(23);
        Assert.DoesNotContain(Around(Player).Hordes, one => one.Id == horde.Id);
        _clock.Passed += TimeSpan.FromHours(1);
        Assert.Contains(Around(Player).Hordes, one => one.Id == horde.Id);
        Assert.Equal(paid.Goods[Goods.Food] + 80, _requests.Ask(Player, new CgBeatHorde { HordeId = horde.Id }).Goods[Goods.Food]);
        Assert.DoesNotContain(Around(Player).Hordes, one => one.Id == horde.Id);
    }

    /// <summary>
    /// The horde is beaten while the clock is ahead, and the clock is then set back. The day must
    /// count from the clock's new time: with 365 * 24 hours, a stored time left as it was would
    /// keep the horde away for a year and a day.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(365 * 24)]
    public void A_beaten_horde_stays_away_for_a_day_though_the_clock_goes_back(int hours)
    {
        var horde = Around(Player).Hordes.MinBy(one => one.Level)!;
        _clock.Passed += TimeSpan.FromHours(hours);
        _requests.Ask(Player, new CgBeatHorde { HordeId = horde.Id });
        _clock.Passed -= TimeSpan.FromHours(hours);
        Assert.DoesNotContain(Around(Player).Hordes, one => one.Id == horde.Id);
        Assert.Throws<Refusal>(() => _requests.Ask(Player, new CgBeatHorde { HordeId = horde.Id }));
        _clock.Passed += TimeSpan.FromHours(23);
        Assert.DoesNotContain(Around(Player).Hordes, one => one.Id == horde.Id);
        _clock.Passed += TimeSpan.FromHours(1);
        Assert.Contains(Around(Player).Hordes, one => one.Id == horde.Id);
    }

    [Fact]
    public void A_horde_above_the_hall_s_level_cannot_be_beaten()
    {
        var horde = Around(Player).Hordes.MaxBy(one => one.Level)!;
        Assert.Equal("refuse_hall_too_low",
            Assert.Throws<Refusal>(() => _requests.Ask(Player, new CgBeatHorde { HordeId = horde.Id })).Message);
        Assert.Contains(Around(Player).Hordes, one => one.Id == horde.Id);
    }

    [Fact]
    public void Rewards_for_hordes_are_paid_in_full_even_if_the_stores_are_full()
    {
        // With the stores filled to the brim, a reward that was cut to the room, as collecting
        // from a farm is, would add nothing.
        int room = new TownRules(_towns.Tables, _town).Room(Goods.Food);
        _database.Run(db => db.Execute($"UPDATE towns SET food = {room}"));
        var horde = Around(Player).Hordes.MinBy(one => one.Level)!;
        Assert.Equal(room + horde.Reward[Goods.Food], _requests.Ask(Player, new CgBeatHorde { HordeId = horde.Id }).Goods[Goods.Food]);
    }

    /// <summary>
    /// The ids 0 and HordeCount + 1 lie just outside the known ones, and int.MinValue catches
    /// arithmetic on the id that goes wrong far below zero.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(int.MinValue)]
    [InlineData(WorldPlan.HordeCount + 1)]
    public void An_unknown_horde_is_refused(int id) =>
        Assert.Throws<Refusal>(() => _requests.Ask(Player, new CgBeatHorde { HordeId = id }));

    /// <summary>
    /// Each pair serves for both axes. The second rectangle reaches far beyond the map on all
    /// sides, the third has an end that overflows an int, and the fourth has a negative size; the
    /// last two must come back empty.
    /// </summary>
    [Theory]
    [InlineData(0, 1200, true)]
    [InlineData(-1_000_000_000, 2_000_001_200, true)]
    [InlineData(int.MaxValue, int.MaxValue, false)]
    [InlineData(600, -50, false)]
    public void A_view_of_any_size_has_a_small_answer(int first, int length, bool showsSomething)
    {
        var view = _requests.Ask(Player, new CgViewWorld { X = first, Y = first, Width = length, Height = length });
        // The world has 1700 towns and hordes, so a view of all of it passes only if the answer is
        // limited to 300.
        Assert.InRange(view.Towns.Count + view.Hordes.Count, showsSomething ? 1 : 0, showsSomething ? 300 : 0);
    }

    [Fact]
    public void All_of_the_world_stands_on_free_ground_of_its_own()
    {
        byte[] Packed(string name) => PackedText.Read(Path.Combine(Folders.Packaged, "Bundles", name));
        MapWorldTool.ReadObjFromBytes(Packed("Map_1.bytes"), out var landmarks, out var woods);
        bool[] blocked = MapUtils.ReadMapBytes(Packed("MapBlock_1.bytes"))!;
        var plan = new TownService(new Requests(_database, TimeProvider.System), Folders.Packaged).World;
        // Asks the plan directly, which returns everything in the rectangle without the limit that
        // the request has.
        var all = plan.View(new RectInt(0, 0, 1200, 1200));
        Assert.Equal((1500, 12_000), (landmarks.Count, woods.Count));
        Assert.Equal((200, 1500, 40, 6), (all.Towns.Count, all.Hordes.Count, all.Marches.Count, all.Alliances.Count));
        Assert.Distinct(all.Towns.Select(town => town.NameKeys));
        Assert.All(all.Alliances, alliance => Assert.InRange(alliance.Squares.Count, 5, 12));
        Assert.All(all.Hordes, horde => Assert.True(horde.Battle is 6 or (> 103 and <= 130)));

        // Homes for players, other towns and hordes go into one list, so that Distinct also finds
        // a tile shared between two kinds.
        Vector2Int[] places =
            [.. plan.Homes, .. all.Towns.Select(town => new Vector2Int(town.X, town.Y)),
                .. all.Hordes.Select(horde => new Vector2Int(horde.X, horde.Y))];
        Assert.Distinct(places);
        Assert.DoesNotContain(places, place => blocked[MapUtils.BlockGridPosToBlockIndex(place.X, place.Y)]);
        // Only the homes are checked for black earth; towns and hordes have to avoid just the
        // blocked tiles.
        Assert.DoesNotContain(plan.Homes, place => MapUtils.IsBlackEarth(place.X, place.Y));
    }

    /// <summary>
    /// Tests call this for the neighbor before they send anything else in his name.
    /// </summary>
    private Town Enter(long player)
    {
        _requests.Ask(player, new CgEnter());
        return _requests.Ask(player, new CgEnterTown());
    }

    /// <summary>
    /// The view is 60 by 60 tiles around the first player's town, whoever asks. Two players thus
    /// look at the same ground and their answers can be compared.
    /// </summary>
    private WorldView Around(long player) =>
        _requests.Ask(player, new CgViewWorld { X = _town.WorldX - 30, Y = _town.WorldY - 30, Width = 60, Height = 60 });
}
