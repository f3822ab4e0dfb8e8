using System.Collections.Generic;

/// <summary>A player's whole town. It is the answer to every request about the town.</summary>
public sealed class Town : WireRecord
{
    /// <summary>The grid on the world map at which the town stands.</summary>
    public int WorldX, WorldY;

    /// <summary>The number of won areas, in the table's order. It includes the areas that are open from the start.</summary>
    public int AreasWon;

    public Goods Goods { get; } = new();
    public List<Plot> Plots { get; } = [];

    /// <summary>The ids of the obstacles that were cleared and the ruins that were rebuilt.</summary>
    public List<int> Cleared { get; } = [];

    public Plot? FindPlot(int id) => Plots.Find(plot => plot.Id == id);

    /// <summary>Returns the plot of a group with the highest level; null if there is none.</summary>
    public Plot? Best(string group)
    {
        Plot? best = null;
        foreach (var plot in Plots)
            if (plot.Group == group && (best == null || plot.Level > best.Level || plot.Level == best.Level && plot.IsInWork)) best = plot;
        return best;
    }

    public int LevelOf(string group) => Best(group)?.Level ?? 0;

    public int CountOf(string group) => Plots.FindAll(plot => plot.Group == group).Count;

    /// <summary>Finishes all upgrades that are due. Returns true if there were any.</summary>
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
