using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Packer.Tables;
using Cinderhold.Services.Game;
using Cinderhold.Services.Player;
using Cinderhold.Services.Road;
using Cinderhold.Services.Storage;
using Cinderhold.Tests.Config;
using Xunit;

namespace Cinderhold.Tests.Services;

/// <summary>Tests won levels, coins and boosters with the game's own tables.</summary>
public sealed class RoadServiceTests : IDisposable
{
    private const int Player = 7;
    private const string Axe = "in_one_erase";

    private readonly Database _database = Database.InMemory();
    private readonly Requests _requests;
    private readonly List<string> _heralded = [];

    public RoadServiceTests()
    {
        _requests = new Requests(_database, TimeProvider.System);
        var road = new RoadService(_requests, Folders.Packaged);
        Players.Handle(_requests, () => road.Length);
        road.BossBeaten += (player, boss) => _heralded.Add($"{player} {boss}");
    }

    public void Dispose() => _database.Dispose();

    [Theory]
    [InlineData(0, 101, true, 50, 1, 50)]
    [InlineData(5, 102, true, 50, 5, 50)] // played again
    [InlineData(0, 101, false, 50, 0, 50)] // in town
    [InlineData(0, 120, false, 50, 0, 50)]
    [InlineData(-1, 101, true, 50, 1, 50)]
    [InlineData(0, 101, true, -50, 1, 0)]
    [InlineData(0, 101, true, int.MaxValue, 1, 1000)]
    public void A_win_brings_coins_and_opens_the_next_stop(int wonBefore, int level, bool isOnRoad, int coins, int won, int kept)
    {
        Ask(new CgEnter { StoredLevelsWon = wonBefore });
        var state = Ask(new CgWinLevel { Level = level, IsOnRoad = isOnRoad, Coins = coins });
        Assert.Equal((won, kept), (state.LevelsWon, state.Coins));
    }

    [Fact]
    public void Boosters_are_used_up_and_bought_for_coins()
    {
        Ask(new CgEnter());
        for (int i = 0; i < 3; i++) Ask(new CgUseBooster { Booster = Axe });
        Refused("refuse_no_booster", new CgUseBooster { Booster = Axe });
        Ask(new CgWinLevel { Level = 101, Coins = 280 });
        Ask(new CgBuyBooster { Booster = Axe });
        Refused("refuse_coins", new CgBuyBooster { Booster = Axe });
        var state = Ask(new CgEnter());
        Assert.Equal((30, 3), (state.Coins, state.Boosters.Find(stock => stock.Id == Axe)!.Count));
    }

    [Fact]
    public void What_is_locked_or_unknown_is_refused()
    {
        Ask(new CgEnter());
        Refused("refuse_level_locked", new CgWinLevel { Level = 102, IsOnRoad = true });
        Refused("refuse_level_locked", new CgWinLevel { Level = Campaign.LastBoss, IsOnRoad = true });
        Refused("refuse_unknown", new CgWinLevel { Level = 99999 });
        Refused("refuse_unknown", new CgBuyBooster { Booster = "bomb" });
        Refused("refuse_unknown", new CgReadRule { Rule = "WOOD SAND" });
    }

    [Fact]
    public void The_fall_of_the_last_boss_ends_the_road_and_is_told_once()
    {
        int stops = Campaign.Order(new GameData(GameContent.Folder).Rows("PuzzleMiniLevel_XQB").Select(row => int.Parse(row["id"]))).Count;
        Assert.Equal(stops, _requests.Ask(Player + 1, new CgEnter { StoredLevelsWon = int.MaxValue }).LevelsWon);
        Ask(new CgEnter { StoredLevelsWon = stops - 1 });
        for (int i = 0; i < 2; i++) Assert.Equal(stops, Ask(new CgWinLevel { Level = Campaign.LastBoss, IsOnRoad = true }).LevelsWon);
        Assert.Equal(["7 npc_boss_2"], _heralded);
    }

    private PlayerState Ask(Request<PlayerState> request) => _requests.Ask(Player, request);

    private void Refused(string reason, Request<PlayerState> request) => Assert.Equal(reason, Assert.Throws<Refusal>(() => Ask(request)).Message);
}
