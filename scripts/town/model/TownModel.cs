using System;
using System.Collections;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The player's town as the game service last told of it, and the requests that change it. Each answer brings a whole new
/// <see cref="Town"/>, so plots are to be remembered by their ids. It is loaded before the title shows.
/// </summary>
public static class TownModel
{
    private const float SecondsBetweenLooks = 0.2f;

    private static TownTables? _tables;
    private static TownRules? _rules;

    public static Town Town { get; private set; } = new();
    public static TownRules Rules => _rules ??= new TownRules(_tables ??= ReadTables(), Town);

    /// <summary>The service's time.</summary>
    public static long Now => ClientConfig.serverTime;

    /// <summary>Raised after each answer, and when work has ended.</summary>
    public static event Action? Changed;

    public static void Load(Action loaded) => ServerLine.Ask(new CgEnterTown(), town =>
    {
        Take(town);
        RoutineProvider.Instance.StartRoutine(FinishWork());
        loaded();
    });

    /// <summary>False, with the reason in the log, if a table is missing that the town cannot open without.</summary>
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

    /// <summary>Takes the town that came with an answer.</summary>
    public static void Take(Town town)
    {
        // Work that has ended while the answer was on its way must not be shown as begun again.
        town.FinishWork(Now);
        Town = town;
        _rules = null;
        Changed?.Invoke();
    }

    // Each of these calls done with true after the model has changed, or with false after the player was told why not.
    public static void Build(string group, int x, int y, Action<bool>? done = null) => Ask(new CgBuild { Group = group, X = x, Y = y }, done);
    public static void Raise(int plotId, Action<bool>? done = null) => Ask(new CgRaise { PlotId = plotId }, done);
    public static void Move(int plotId, int x, int y, Action<bool>? done = null) => Ask(new CgMove { PlotId = plotId, X = x, Y = y }, done);
    public static void Collect(int plotId, Action<bool>? done = null) => Ask(new CgCollect { PlotId = plotId }, done);
    public static void Clear(int coverId, Action<bool>? done = null) => Ask(new CgClear { CoverId = coverId }, done);
    public static void WinArea(int areaId, Action<bool>? done = null) => Ask(new CgWinArea { AreaId = areaId }, done);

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
        while (true)
        {
            yield return new WaitRealSeconds(SecondsBetweenLooks);
            if (Town.FinishWork(Now)) Changed?.Invoke();
        }
    }
}
