using System.Collections.Generic;

/// <summary>Finds what the player can collect in the town, from buildings and from obstacles on won land.</summary>
public sealed class GoodsSources(Town town, TownRules rules, long now)
{
    // The player is not asked to collect many small amounts while much is missing.
    private const int MostCollections = 5;

    private readonly List<TownCover> _covers = rules.CoversLeft().FindAll(cover => rules.IsWon(cover.X, cover.Y));

    /// <summary>Returns whether a few collections bring a missing amount.</summary>
    public bool Cover(int kind, int lacking)
    {
        if (lacking <= 0) return true;
        var found = Find(kind, lacking);
        for (int i = 0; i < found.Count && i < MostCollections; i++) lacking -= found[i].Amount;
        return lacking <= 0;
    }

    /// <summary>Returns the collection that brings the most.</summary>
    public NextStep Best(int kind, int lacking) => Find(kind, lacking)[0].Step;

    /// <summary>Returns the step of waiting for a resource, unless a full building has to be emptied to go on producing it.</summary>
    public NextStep Await(int kind, int lacking)
    {
        foreach (var (amount, step) in Find(kind, lacking))
            if (step.Plot != null && amount == rules.LevelOf(step.Plot).MostWaiting) return step;
        return new NextStep { Kind = NextStep.Kinds.AwaitGoods, Resource = kind, Lacking = lacking };
    }

    /// <summary>Returns all collections that bring a resource, the largest amount first.</summary>
    private List<(int Amount, NextStep Step)> Find(int kind, int lacking)
    {
        var found = new List<(int Amount, NextStep Step)>();
        foreach (var plot in town.Plots)
            if (rules.LevelOf(plot).Product == kind && rules.IsRipe(plot, now))
                Add(rules.Waiting(plot, now), new NextStep { Kind = NextStep.Kinds.Collect, Plot = plot });
        foreach (var cover in _covers)
            if (cover.Reward[kind] > 0) Add(cover.Reward[kind], new NextStep { Kind = NextStep.Kinds.Clear, Cover = cover });
        found.Sort((a, b) => b.Amount - a.Amount);
        return found;

        void Add(int amount, NextStep step)
        {
            (step.Resource, step.Lacking) = (kind, lacking);
            found.Add((amount, step));
        }
    }
}
