using System.Collections.Generic;

/// <summary>A player's whole town: the answer to every request about it.</summary>
public sealed class Town : WireRecord
{
    /// <summary>Its grid on the world map.</summary>
    public int WorldX, WorldY;

    /// <summary>How many areas are won, in the table's order; those that are open from the start count.</summary>
    public int AreasWon;

    public Goods Goods { get; } = new();
    public List<Plot> Plots { get; } = [];

    /// <summary>The covers that were cleared or rebuilt, by id.</summary>
    public List<int> Cleared { get; } = [];

    public Plot? FindPlot(int id) => Plots.Find(plot => plot.Id == id);

    /// <summary>The plot of a group that has come furthest; null when there is none.</summary>
    public Plot? Best(string group)
    {
        Plot? best = null;
        foreach (var plot in Plots)
            if (plot.Group == group && (best == null || plot.Level > best.Level || plot.Level == best.Level && plot.IsInWork)) best = plot;
        return best;
    }

    public int LevelOf(string group) => Best(group)?.Level ?? 0;

    public int CountOf(string group) => Plots.FindAll(plot => plot.Group == group).Count;

    /// <summary>Ends the work whose time has come. True if there was any.</summary>
    public bool FinishWork(long now)
    {
        bool any = false;
        foreach (var plot in Plots)
        {
            if (!plot.IsInWork || plot.FinishAt > now) continue;
            plot.Level++;
            plot.CollectedAt = plot.FinishAt;
            plot.FinishAt = 0;
            any = true;
        }
        return any;
    }

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref WorldX);
        fields.Add(2, ref WorldY);
        fields.Add(3, ref AreasWon);
        fields.Add(4, Goods);
        fields.Add(5, Plots);
        fields.Add(6, Cleared);
    }
}
