using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;
using Game.MapCore.PathFinder;

/// <summary>
/// Sends a worker from the hall to each plot that is under construction. Workers without a job walk from house to house.
/// </summary>
public sealed class TownWorkers : IDisposable
{
    private const int MostWorkers = 6, NoJob = -1, TilesHiddenByWall = 3;

    private readonly Transform _root;
    private readonly TownWall _wall;
    private readonly List<Townsman> _workers = [];

    /// <summary>The id of the plot at which each worker has a job.</summary>
    private readonly List<int> _jobs = [];
    private readonly Listener _listener;
    private string _layout = "";

    public TownWorkers(Transform root, TownWall wall)
    {
        _root = root;
        _wall = wall;
        Refresh();
        _listener = new Listener(TownPlots.Changed, _ => Refresh());
    }

    private static PathFinderManager Grid => PathFinderManager.instance;

    public void Dispose()
    {
        _listener.Stop();
        foreach (var worker in _workers) worker.Dispose();
    }

    private static int SizeOf(Plot plot) => TownModel.Rules.LevelOf(plot).Size;
    private static bool IsInTheWay(Plot plot) => plot.Group != CityConst.BuildingGroup.Road;
    private static NpcWorkVO? JobAt(int plotId) => TownPlots.Building(plotId)?.Land.npcWork;

    private void Refresh()
    {
        var plots = TownModel.Town.Plots;
        string layout = TownModel.Town.Cleared.Count + string.Concat(plots.ConvertAll(plot => $" {plot.X},{plot.Y},{JobAt(plot.Id) != null}"));
        if (layout == _layout) return;
        _layout = layout;

        TownPaths.Enclose(_wall);
        foreach (var plot in plots)
            if (IsInTheWay(plot)) Grid.AddBuildingBlock(plot.X, plot.Y, SizeOf(plot));
        foreach (var cover in TownModel.Rules.CoversLeft()) Grid.AddBuildingBlock(cover.X, cover.Y, cover.Size);

        ShareOut(plots.FindAll(plot => JobAt(plot.Id) != null).ConvertAll(plot => plot.Id));
        // Workers who are already on their way are sent again, because a new building may block their path.
        for (int i = 0; i < _workers.Count; i++)
            if (JobAt(_jobs[i]) is { } job) SendToWork(_workers[i], job);
            else Stroll(_workers[i]);
    }

    private void ShareOut(List<int> jobs)
    {
        for (int i = 0; i < _jobs.Count; i++)
            if (!jobs.Remove(_jobs[i])) _jobs[i] = NoJob;
        if (_workers.Count == 0) Hire();
        foreach (int job in jobs)
        {
            if (!_jobs.Contains(NoJob) && _workers.Count < MostWorkers) Hire();
            if (_jobs.IndexOf(NoJob) is >= 0 and var idle) _jobs[idle] = job;
        }
    }

    private void Hire()
    {
        if (TownModel.Town.Best(TownRules.Hall) is not { } hall) return;
        if (Grid.GetHeroHallPos(hall.X, hall.Y, SizeOf(hall)) is not { } door) return;
        _workers.Add(new Townsman(_root, door));
        _jobs.Add(NoJob);
    }

    private static void SendToWork(Townsman worker, NpcWorkVO job)
    {
        // The worker stands at the middle of the building's lower left side, or at its lower right side if the wall would hide him.
        int x = (int)job.tilePos.X, y = (int)job.tilePos.Y, size = TownPlots.Building((int)job.buildingId)!.Size;
        var spot = TownModel.Rules.IsWon(x - TilesHiddenByWall, y)
            ? Grid.GetCellByInnerPos(2 * x - 1, 2 * y + size - 1)
            : Grid.GetCellByInnerPos(2 * x + size - 1, 2 * y - 1);
        if (spot is not { isBlock: false }) spot = Grid.GetWalkableCellNearBlock(x, y, size);
        worker.WalkTo(spot, () => worker.WorkAt(TownGrid.Middle(x, y, size)));
    }

    private static void Stroll(Townsman worker) => worker.Rest(EngineRandom.Range(2f, 7f), () =>
    {
        var houses = TownModel.Town.Plots.FindAll(IsInTheWay);
        var house = houses[EngineRandom.Range(0, houses.Count)];
        worker.WalkTo(Grid.GetRandomCellNearBlock(house.X, house.Y, SizeOf(house)), () => Stroll(worker));
    });
}
