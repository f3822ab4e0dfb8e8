using System;
using System.Linq;
using Cinderhold.Services.Game;
using Cinderhold.Services.Worlds;

namespace Cinderhold.Services.Towns;

/// <summary>Handles all changes in the players' towns. The game reports won battles itself; they are not verified.</summary>
public sealed class TownService
{
    private const long Second = 1000, Minute = 60 * Second;

    private readonly PackedTables<TownTables> _tables;
    private readonly PackedTables<WorldPlan> _world;

    public TownService(Requests requests, string content)
    {
        _tables = new PackedTables<TownTables>(content, static sheet => new TownTables(sheet));
        _world = new PackedTables<WorldPlan>(content, sheet => WorldPlan.Read(content, sheet("Npc")));
        requests.Question<CgEnterTown, Town>(Enter);
        Handle<CgBuild>(Build);
        Handle<CgRaise>(Raise);
        Handle<CgMove>(Move);
        Handle<CgCollect>(Collect);
        Handle<CgClear>(Clear);
        Handle<CgWinArea>(WinArea);

        void Handle<T>(Action<Town, TownRules, T, long> change) where T : Request<Town>, new() =>
            requests.Change<T, Town>((call, request) => Change(call, (town, rules) => change(town, rules, request, call.Now)));
    }

    public TownTables Tables => _tables.Value;

    /// <summary>The world in which the towns are founded.</summary>
    public WorldPlan World => _world.Value;

    /// <summary>Gives the player the reward for a horde that he has beaten.</summary>
    public Town Give(Call call, WorldHorde horde) => Change(call, (town, rules) =>
    {
        Refuse(rules.WhyNotAttack(horde.Level));
        town.Goods.Add(horde.Reward);
    });

    private static void Refuse(string? reason)
    {
        if (reason != null) throw new Refusal(reason);
    }

    private static Plot PlotOf(Town town, int id) => town.FindPlot(id) ?? throw new Refusal("refuse_unknown");

    private static Plot AddPlot(Town town, string group, int x, int y, long finishAt)
    {
        var plot = new Plot { Id = town.Plots.Count + 1, Group = group, X = x, Y = y, FinishAt = finishAt };
        town.Plots.Add(plot);
        return plot;
    }

    private static void Build(Town town, TownRules rules, CgBuild request, long now)
    {
        Refuse(rules.WhyNotBuild(request.Group) ?? rules.WhyNotStand(request.Group, request.X, request.Y));
        var first = rules.Tables.Find(request.Group, 1)!;
        town.Goods.Subtract(first.Cost);
        AddPlot(town, request.Group, request.X, request.Y, now + first.Seconds * Second);
    }

    private static void Raise(Town town, TownRules rules, CgRaise request, long now)
    {
        var plot = PlotOf(town, request.PlotId);
        Refuse(rules.WhyNotRaise(plot));
        var next = rules.NextLevelOf(plot)!;
        town.Goods.Subtract(next.Cost);
        // Goods that have not been collected are added to the town, so that the construction does not discard them.
        if (next.Product != 0) town.Goods[next.Product] += rules.Waiting(plot, now);
        plot.FinishAt = now + next.Seconds * Second;
    }

    private static void Move(Town town, TownRules rules, CgMove request, long now)
    {
        var plot = PlotOf(town, request.PlotId);
        Refuse(rules.WhyNotMove(plot, request.X, request.Y));
        (plot.X, plot.Y) = (request.X, request.Y);
    }

    private static void Collect(Town town, TownRules rules, CgCollect request, long now)
    {
        var plot = PlotOf(town, request.PlotId);
        Refuse(rules.WhyNotCollect(plot, now));
        var level = rules.LevelOf(plot);
        int waiting = rules.Waiting(plot, now), taken = Math.Min(waiting, rules.Room(level.Product) - town.Goods[level.Product]);
        town.Goods[level.Product] += taken;
        // Goods for which there is no room remain in the building.
        plot.CollectedAt = now - ((waiting - taken) * Minute + level.PerMinute - 1) / level.PerMinute;
    }

    private static void Clear(Town town, TownRules rules, CgClear request, long now)
    {
        var cover = rules.Tables.Covers.Find(cover => cover.Id == request.CoverId) ?? throw new Refusal("refuse_unknown");
        Refuse(rules.WhyNotClear(cover));
        town.Goods.Subtract(cover.Cost);
        town.Goods.Add(cover.Reward);
        town.Cleared.Add(cover.Id);
        if (cover.Becomes != null) AddPlot(town, cover.Becomes, cover.X, cover.Y, now + cover.Seconds * Second);
    }

    private static void WinArea(Town town, TownRules rules, CgWinArea request, long now)
    {
        Refuse(rules.WhyNotWin(request.AreaId));
        town.Goods.Subtract(rules.NextArea!.Cost);
        town.Goods.Add(rules.NextArea.Reward);
        town.AreasWon++;
    }

    private Town Enter(Call call, CgEnterTown request)
    {
        var town = Load(call) ?? Found(call);
        town.FinishWork(call.Now);
        return town;
    }

    /// <summary>Creates a new town with the buildings of the hall's first level.</summary>
    private Town Found(Call call)
    {
        var tables = Tables;
        var town = new Town { AreasWon = tables.Areas.Count(static area => area.IsOpenAtFirst) };
        int founded = (int)call.Db.Number($"SELECT count(*) FROM towns")!;
        Refusal.Unless(founded < World.Homes.Count, "refuse_world_full");
        (town.WorldX, town.WorldY) = (World.Homes[founded].X, World.Homes[founded].Y);
        town.Goods.Add(tables.FirstGoods);
        foreach (string group in (string[])[TownRules.Hall, BuildingMeta.GroupId.House])
            foreach (var (x, y) in tables.Find(group, 1)!.Places) AddPlot(town, group, x, y, finishAt: 0).Level = 1;
        TownStore.Save(call.Db, call.Player, town, call.Now);
        return town;
    }

    private static Town? Load(Call call)
    {
        TownStore.CorrectTimes(call.Db, call.Player, call.Now);
        return TownStore.Load(call.Db, call.Player);
    }

    private Town Change(Call call, Action<Town, TownRules> change)
    {
        var town = Load(call) ?? throw new Refusal("refuse_unknown");
        town.FinishWork(call.Now);
        change(town, new TownRules(Tables, town));
        // Roads have no construction time, so they are finished at once.
        town.FinishWork(call.Now);
        TownStore.Save(call.Db, call.Player, town, call.Now);
        return town;
    }
}
