using System;
using System.Collections;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The player's town as last received from the game service, and the requests that change it. Each answer replaces the whole
/// <see cref="Town"/>, so callers must keep the ids of plots and not the plots themselves. The town is loaded before the title
/// screen opens.
/// </summary>
public static class TownModel
{
    private const float SecondsBetweenLooks = 0.2f;
    private const long ClockJump = 5000;

    private static TownTables? _tables;
    private static TownRules? _rules;

    public static Town Town { get; private set; } = new();
    public static TownRules Rules => _rules ??= new TownRules(_tables ??= ReadTables(), Town);

    /// <summary>True after the battle for an area was won, until the service has answered.</summary>
    public static bool IsWinningArea { get; private set; }

    /// <summary>The time on the service's clock.</summary>
    public static long Now => ClientConfig.serverTime;

    /// <summary>Raised after each answer, and when work has ended.</summary>
    public static event Action? Changed;

    public static void Load(Action loaded) => ServerLine.Ask(new CgEnterTown(), town =>
    {
        Take(town);
        RoutineProvider.Instance.StartRoutine(FinishWork());
        loaded();
    });

    /// <summary>Reads the tables of the town. If a required one is missing, logs it and returns false.</summary>
    public static bool TryReadTables()
    {
        try
        {
            _tables ??= ReadTables();
            return true;
        }
        catch (Exception fault)
        {
            Log.Exception(fault);
            return false;
        }
    }

    /// <summary>Stores the town that came with an answer.</summary>
    public static void Take(Town town)
    {
        // Work may have ended while the answer was on its way. It is finished here, so that it is not shown as being in progress
        // again.
        town.FinishWork(Now);
        Town = town;
        _rules = null;
        Changed?.Invoke();
    }

    // Each of these methods calls done with true after the model has changed, or with false after the player was shown the reason.
    public static void Build(string group, int x, int y, Action<bool>? done = null) => Ask(new CgBuild { Group = group, X = x, Y = y }, done);
    public static void Raise(int plotId, Action<bool>? done = null) => Ask(new CgRaise { PlotId = plotId }, done);
    public static void Move(int plotId, int x, int y, Action<bool>? done = null) => Ask(new CgMove { PlotId = plotId, X = x, Y = y }, done);
    public static void Collect(int plotId, Action<bool>? done = null) => Ask(new CgCollect { PlotId = plotId }, done);
    public static void Clear(int coverId, Action<bool>? done = null) => Ask(new CgClear { CoverId = coverId }, done);
    public static void WinArea(int areaId)
    {
        IsWinningArea = true;
        Ask(new CgWinArea { AreaId = areaId }, _ => IsWinningArea = false);
    }

    private static TownTables ReadTables()
    {
        using var tables = MetaManager.instance.OpenParsed();
        return new TownTables(name => tables.GetMetaItemSet(name, false));
    }

    private static void Ask(Request<Town> request, Action<bool>? done) => ServerLine.Ask(request, town =>
    {
        Take(town);
        done?.Invoke(true);
    }, () => done?.Invoke(false));

    private static IEnumerator FinishWork()
    {
        long before = Now;
        while (true)
        {
            yield return new WaitRealSeconds(SecondsBetweenLooks);
            // When its clock goes back, the service changes the times of the town.
            if (Now < before - ClockJump) ServerLine.Ask(new CgEnterTown(), Take);
            before = Now;
            if (Town.FinishWork(Now)) Changed?.Invoke();
        }
    }
}
