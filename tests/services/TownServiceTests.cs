/*
 * Drives the town rules through requests, on a database in memory and a clock that moves only when
 * a test moves it. The constructor founds the town of one player, and each test then sends
 * requests through Ask and compares the Town that comes back. Some tests set goods with a direct
 * UPDATE to reach a state quickly. The later tests also put NextStep, which names the player's
 * next move, to work on a Town object, one of them through a whole simulated game.
 */
using System;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Services.Game;
using Cinderhold.Services.Storage;
using Cinderhold.Services.Towns;
using Communication;
using Xunit;
using Xunit.Abstractions;

namespace Cinderhold.Tests.Services;

/// <summary>Tests the game service's towns with the game's own tables.</summary>
public sealed class TownServiceTests : IDisposable
{
    private const string Farm = "10042", Road = "10091", Sawmill = "10041", Well = "10044";
    /// <summary>
    /// Plot ids in a newly founded town. FirstFarm is the id that the first plot built by a test is
    /// expected to get, so a test that uses it must build the farm before anything else.
    /// </summary>
    private const int Player = 7, Hall = 1, Cottage = 2, FirstFarm = 5;

    private readonly Database _database = Database.InMemory();
    private readonly Clock _clock = new();
    private readonly Requests _requests;
    private readonly TownService _service;
    private readonly ITestOutputHelper _output;

    /// <summary>
    /// Entering comes last because it is itself a request, which needs the town service set up on
    /// _requests.
    /// </summary>
    public TownServiceTests(ITestOutputHelper output)
    {
        _output = output;
        _requests = new Requests(_database, _clock);
        _service = new TownService(_requests, Folders.Packaged);
        Enter();
    }

    /// <summary>
    /// Each first text selects a request in the switch of the test below. A new text needs its own
    /// arm there, since the last arm catches whatever is left and asks for the open area 27.
    /// </summary>
    public static TheoryData<string, string> BadRequests => new()
    {
        { "off the grid", "refuse_off_grid" }, { "far off the grid", "refuse_off_grid" }, { "on the hall", "refuse_taken" },
        { "half in the fog", "refuse_not_won" }, { "an unknown group", "refuse_unknown" }, { "a group that is not offered", "refuse_unknown" },
        { "a group that is not open", "refuse_no_more" }, { "a second hall", "refuse_no_more" }, { "an unknown plot", "refuse_unknown" },
        { "above the hall", "refuse_needs_other" }, { "the hall moved", "refuse_hall_stays" }, { "onto a neighbor", "refuse_taken" },
        { "from a cottage", "refuse_nothing_waits" }, { "scrap in the fog", "refuse_not_won" }, { "a guard", "refuse_unknown" },
        { "an area out of turn", "refuse_out_of_turn" }, { "an open area", "refuse_out_of_turn" },
        { "between the hall and the fog", "refuse_taken" },
    };

    public void Dispose() => _database.Dispose();

    private sealed class Clock : TimeProvider
    {
        /// <summary>
        /// Unix time in milliseconds, while the tables give durations in seconds; hence the factors
        /// of 1000 in the tests.
        /// </summary>
        public long Now = 1_800_000_000_000;

        public override DateTimeOffset GetUtcNow() => DateTimeOffset.FromUnixTimeMilliseconds(Now);
    }

    private Town Ask(Request<Town> request) => _requests.Ask(Player, request);
    private Town Enter() => Ask(new CgEnterTown());

    /// <summary>
    /// Compares the town as serialized bytes from before and after, so a change to any field that
    /// is serialized is noticed, not just one to the goods. The clock stands still in between, so
    /// time cannot cause a difference.
    /// </summary>
    private void AssertRefused(string reason, Request<Town> request)
    {
        var before = ThriftSerialize.Serialize(new Envelope(0, Enter()));
        Assert.Equal(reason, Assert.Throws<Refusal>(() => Ask(request)).Message);
        Assert.Equal(before, ThriftSerialize.Serialize(new Envelope(0, Enter())));
    }

    [Theory]
    [MemberData(nameof(BadRequests))]
    public void A_bad_request_is_refused_and_changes_nothing(string what, string reason) => AssertRefused(reason, what switch
    {
        "off the grid" => new CgBuild { Group = Farm, X = -1, Y = 30 },
        "far off the grid" => new CgBuild { Group = Farm, X = int.MaxValue, Y = 30 },
        "on the hall" => new CgBuild { Group = Road, X = 36, Y = 36 },
        "half in the fog" => new CgBuild { Group = Farm, X = 40, Y = 27 },
        "between the hall and the fog" => new CgBuild { Group = Sawmill, X = 40, Y = 34 },
        "an unknown group" => new CgBuild { Group = "'; DROP TABLE towns", X = 26, Y = 30 },
        "a group that is not offered" => new CgBuild { Group = "10021", X = 26, Y = 30 },
        "a group that is not open" => new CgBuild { Group = Well, X = 26, Y = 30 },
        "a second hall" => new CgBuild { Group = TownRules.Hall, X = 26, Y = 30 },
        "an unknown plot" => new CgRaise { PlotId = 99 },
        "above the hall" => new CgRaise { PlotId = Cottage },
        "the hall moved" => new CgMove { PlotId = Hall, X = 31, Y = 30 },
        "onto a neighbor" => new CgMove { PlotId = Cottage, X = 37, Y = 29 },
        "from a cottage" => new CgCollect { PlotId = Cottage },
        "scrap in the fog" => new CgClear { CoverId = 3402 },
        "a guard" => new CgClear { CoverId = 3401 },
        "an area out of turn" => new CgWinArea { AreaId = 34 },
        _ => new CgWinArea { AreaId = 27 },
    });

    [Fact]
    public void A_farm_is_paid_takes_its_time_and_fills_up_to_the_room_that_there_is()
    {
        int food = Enter().Goods[Goods.Food], wood = Enter().Goods[Goods.Wood];
        var level = _service.Tables.Find(Farm, 1)!;
        var town = Ask(new CgBuild { Group = Farm, X = 26, Y = 32 });
        // The price is taken when work starts, but the level stays 0 until the work is done.
        Assert.Equal((wood - level.Cost[Goods.Wood], 0), (town.Goods[Goods.Wood], town.LevelOf(Farm)));
        AssertRefused("refuse_in_work", new CgRaise { PlotId = FirstFarm });

        // The building time plus 60 seconds leaves one minute of production, which is exactly
        // PerMinute.
        _clock.Now += (level.Seconds + 60) * 1000;
        Assert.Equal(food + level.PerMinute, Ask(new CgCollect { PlotId = FirstFarm }).Goods[Goods.Food]);
        AssertRefused("refuse_nothing_waits", new CgCollect { PlotId = FirstFarm });

        int room = _service.Tables.FirstRoom[Goods.Food];
        // Leaves room for just 10 food and takes all wood away, so that winning an area is refused
        // for want of goods.
        _database.Run(db => db.Execute($"UPDATE towns SET food = {room - 10}, wood = 0"));
        AssertRefused("refuse_too_little", new CgWinArea { AreaId = 26 });
        // A day fills the farm to MostWaiting. Only 10 of that fit into the stores, and
        // MostWaiting - 10 must stay in the farm instead of being lost.
        _clock.Now += 86_400_000;
        town = Ask(new CgCollect { PlotId = FirstFarm });
        int left = new TownRules(_service.Tables, town).Waiting(town.FindPlot(FirstFarm)!, _clock.Now);
        Assert.Equal((room, level.MostWaiting - 10), (town.Goods[Goods.Food], left));
        AssertRefused("refuse_stores_full", new CgCollect { PlotId = FirstFarm });
    }

    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    [InlineData(365 * 86_400L)]
    public void When_the_clock_goes_back_the_towns_times_go_back_with_it(long seconds)
    {
        // Everything up to the raising of the hall happens while the clock is ahead by the given
        // seconds, so the times stored in the town lie in the future once the clock is set back.
        var level = _service.Tables.Find(Farm, 1)!;
        _clock.Now += seconds * 1000;
        Ask(new CgBuild { Group = Farm, X = 26, Y = 32 });
        _clock.Now += (level.Seconds + 600) * 1000;
        Ask(new CgCollect { PlotId = FirstFarm });
        // These 40 seconds since the last collection are the first part of the minute that is
        // collected further down.
        _clock.Now += 40_000;
        var town = Ask(new CgRaise { PlotId = Hall });
        long left = town.FindPlot(Hall)!.FinishAt - _clock.Now;

        _clock.Now -= seconds * 1000;
        // The remaining time must be the same right after the step back and 10 seconds shorter on
        // the second pass. The loop moves the clock twice, 20 seconds in all.
        for (int i = 0; i < 2; i++, _clock.Now += 10_000)
            Assert.Equal(left - i * 10_000, Enter().FindPlot(Hall)!.FinishAt - _clock.Now);
        AssertRefused("refuse_in_work", new CgRaise { PlotId = Hall });
        // 40 seconds before the step back and 20 after it make one minute, so exactly PerMinute
        // waits. More would mean that the step back was counted as production, less that the 40
        // seconds were lost.
        Assert.Equal(town.Goods[Goods.Food] + level.PerMinute, Ask(new CgCollect { PlotId = FirstFarm }).Goods[Goods.Food]);
        AssertRefused("refuse_nothing_waits", new CgCollect { PlotId = FirstFarm });
        // The loop has already used 20 seconds of the remaining time, so this goes safely past the
        // end of the work.
        _clock.Now += left;
        Assert.Equal(2, Enter().LevelOf(TownRules.Hall));
    }

    [Fact]
    public void Won_land_is_cleared_and_its_ruin_rebuilt_once()
    {
        Ask(new CgWinArea { AreaId = 26 });
        AssertRefused("refuse_out_of_turn", new CgWinArea { AreaId = 26 });
        // Sets the wood outright, so that the steps below do not depend on what the first area has
        // left over.
        _database.Run(db => db.Execute($"UPDATE towns SET wood = 600"));
        Ask(new CgWinArea { AreaId = 34 });
        // The area is won, but a cover still lies on this tile; the same request succeeds after
        // the clearing.
        AssertRefused("refuse_taken", new CgBuild { Group = Road, X = 19, Y = 35 });
        foreach (int cover in (int[])[3402, 3404])
        {
            Ask(new CgClear { CoverId = cover });
            AssertRefused("refuse_cleared", new CgClear { CoverId = cover });
        }
        // The clock has not moved, so level 1 shows that a road is finished at once.
        Assert.Equal(1, Ask(new CgBuild { Group = Road, X = 19, Y = 35 }).LevelOf(Road));
        var ruin = _service.Tables.Covers.Find(static cover => cover.Id == 3404)!;
        // Clearing the ruin puts a plot on the ruin's own tile, with work that lasts as long as
        // the cover's Seconds.
        Assert.Equal(_clock.Now + ruin.Seconds * 1000, Enter().Plots.Find(plot => (plot.X, plot.Y) == (ruin.X, ruin.Y))!.FinishAt);
        // The rebuilt sawmill does not count towards the one that the hall allows.
        Assert.Equal(2, Ask(new CgBuild { Group = Sawmill, X = 31, Y = 28 }).CountOf(Sawmill));
    }

    /// <summary>
    /// Plays a whole game by doing whatever NextStep says, at 3 seconds a tap and 75 seconds a
    /// battle, until it reports Done. Each turn checks that the advice is sensible and the pace
    /// bearable: all within 24 hours, and under 100 taps from one area to the next.
    /// </summary>
    [Fact]
    public void Whoever_follows_the_banner_wins_all_land_in_a_day_and_hardly_waits_in_his_first_ten_minutes()
    {
        const long Tap = 3000, Battle = 75_000, Hour = 3_600_000;
        long start = _clock.Now, waited = 0, waitedAtOnce = 0;
        int taps = 0, tapsForArea = 0;
        var town = Enter();
        while (true)
        {
            // Waiting turns send no request, so the local town has to finish its due work here.
            // Otherwise the advice would go on waiting for work that is over.
            town.FinishWork(_clock.Now);
            var rules = new TownRules(_service.Tables, town);
            var step = NextStep.Of(town, rules, _clock.Now);
            string now = $"{step.Kind} {step.Group} {step.Lacking} after {(_clock.Now - start) / 1000} s";
            if (step.Kind == NextStep.Kinds.Done) break;
            Assert.True(_clock.Now - start < 24 * Hour, now);

            long wait = step.IsWait ? Tap : 0;
            waited += wait;
            // Counts only unbroken waiting, since any other step resets it. In the first ten
            // minutes ten waits in a row, 30 seconds, still pass and the eleventh fails.
            waitedAtOnce = step.IsWait ? waitedAtOnce + wait : 0;
            Assert.False(_clock.Now - start < 600_000 && waitedAtOnce > 30_000, now);
            _clock.Now += step.Kind == NextStep.Kinds.WinArea ? Battle : Tap;
            if (step.IsWait) continue;

            var hall = town.Best(TownRules.Hall)!;
            // Once there is a sawmill, raising the hall goes before all else: whenever nothing
            // speaks against it, the step has to point at the hall's plot.
            bool canRaiseHall = town.CountOf(Sawmill) > 0 && rules.WhyNotRaise(hall) == null;
            Assert.True(!canRaiseHall || step.Plot == hall, $"{now}, but the hall can be raised");
            // The pattern takes in both kinds before the && applies, so Lacking is checked for
            // Collect as well as for Clear.
            if (step.Kind is NextStep.Kinds.Collect or NextStep.Kinds.Clear && step.Lacking > 0)
            {
                int gain = step.Cover?.Reward[step.Resource] ?? rules.Waiting(step.Plot!, _clock.Now);
                // A plot that is full is exempt from the check below, as waiting longer would
                // bring no more from it.
                bool isFull = step.Plot != null && gain == rules.LevelOf(step.Plot).MostWaiting;
                // One tap has to bring at least a fifth of what is lacking: with 100 lacking, 20
                // pass and 19 do not.
                Assert.True(isFull || gain * 5 >= step.Lacking, $"{now} brings only {gain}");
            }
            taps++;
            tapsForArea = step.Kind == NextStep.Kinds.WinArea ? 0 : tapsForArea + 1;
            Assert.True(tapsForArea < 100, $"{now}, the {tapsForArea}th tap for one area");
            // The last arm builds. It tries the 68 by 68 tiles row by row, tile 70 being X 2 and Y
            // 1, and takes the first where the group may stand; if there were none, First would
            // throw.
            town = Ask(step.Kind switch
            {
                NextStep.Kinds.Raise => new CgRaise { PlotId = step.Plot!.Id },
                NextStep.Kinds.Collect => new CgCollect { PlotId = step.Plot!.Id },
                NextStep.Kinds.Clear => new CgClear { CoverId = step.Cover!.Id },
                NextStep.Kinds.WinArea => new CgWinArea { AreaId = rules.NextArea!.Id },
                _ => Enumerable.Range(0, 68 * 68).Select(tile => new CgBuild { Group = step.Group, X = tile % 68, Y = tile / 68 })
                    .First(build => rules.WhyNotStand(build.Group, build.X, build.Y) == null),
            });
        }
        Assert.Equal(_service.Tables.Areas.Count, town.AreasWon);
        double hours = (_clock.Now - start) / (double)Hour, waitedHours = waited / (double)Hour;
        _output.WriteLine($"The whole way takes {hours:0.0} hours, {waitedHours:0.0} of them waiting, and {taps} steps.");
    }

    [Fact]
    public void Whoever_would_wait_long_for_wood_is_told_to_make_more_of_it()
    {
        // A town made by hand, without the database. All covers are cleared and the sawmill, the
        // last plot added, was collected just now, so neither offers wood at once.
        var town = new Town { AreasWon = 10, Goods = { [Goods.Food] = 100, [Goods.Wood] = 90 } };
        foreach (string group in (string[])[TownRules.Hall, Farm, Sawmill])
            town.Plots.Add(new Plot { Id = town.Plots.Count + 1, Group = group, Level = group == TownRules.Hall ? 2 : 1 });
        town.Plots[^1].CollectedAt = _clock.Now;
        town.Cleared.AddRange(_service.Tables.Covers.Select(cover => cover.Id));
        NextStep Next() => NextStep.Of(town, new TownRules(_service.Tables, town), _clock.Now);

        // With 90 wood the advice is a second sawmill; with 170 the rest comes soon enough that
        // waiting is better.
        Assert.Equal((NextStep.Kinds.Build, Sawmill), (Next().Kind, Next().Group));
        town.Goods[Goods.Wood] = 170;
        Assert.Equal(NextStep.Kinds.AwaitGoods, Next().Kind);
    }

    [Fact]
    public void No_two_towns_are_founded_on_one_grid() => Assert.Distinct(_service.World.Homes);
}
