using Cinderhold;

/// <summary>The one thing that brings a town nearer to its next area. The banner names it.</summary>
public sealed class NextStep
{
    // The conditions of the table are a few levels deep; a table that runs in a circle must not hang the game.
    private const int MostConditions = 12;

    public enum Kinds { Build, Raise, Collect, Clear, WinArea, AwaitWork, AwaitGoods, Done }

    public Kinds Kind;

    /// <summary>What to build, or the group of the plot.</summary>
    public string Group = "";

    /// <summary>What to raise, to collect from or to wait for.</summary>
    public Plot? Plot;
    public TownCover? Cover;

    /// <summary>The resource that is lacking, and how much of it.</summary>
    public int Resource, Lacking;

    public static NextStep Of(Town town, TownRules rules, long now) => new Search(town, rules, now).First();

    private sealed class Search(Town town, TownRules rules, long now)
    {
        private int _depth;

        public NextStep First()
        {
            // Without these two a town has no income.
            foreach (string group in (string[])[BuildingMeta.GroupId.Farm, BuildingMeta.GroupId.Sawmill])
                if (town.CountOf(group) == 0) return Improve(group);
            if (rules.NextArea is not { } area) return new NextStep { Kind = Kinds.Done };
            return rules.HallLevel < area.HallLevel ? Improve(TownRules.Hall) : Paying(area.Cost, new NextStep { Kind = Kinds.WinArea });
        }

        /// <summary>The step toward the next level of a group's best building, or toward its first building.</summary>
        private NextStep Improve(string group)
        {
            var plot = town.Best(group);
            if (plot is { IsInWork: true }) return new NextStep { Kind = Kinds.AwaitWork, Group = group, Plot = plot };
            return Begin(group, plot);
        }

        /// <param name="plot">Null for a new building.</param>
        private NextStep Begin(string group, Plot? plot)
        {
            var level = rules.Tables.Find(group, (plot?.Level ?? 0) + 1);
            if (level == null || ++_depth > MostConditions) return new NextStep { Kind = Kinds.Done };
            if (rules.MissingFor(level) is { } missing) return Improve(missing);
            if (plot == null && town.CountOf(group) >= rules.Allowed(group)) return Improve(TownRules.Hall);
            return Paying(level.Cost, new NextStep { Kind = plot == null ? Kinds.Build : Kinds.Raise, Group = group, Plot = plot });
        }

        /// <summary>The step itself if the town can pay it, otherwise the way to what it lacks.</summary>
        private NextStep Paying(Goods cost, NextStep step)
        {
            int kind = town.Goods.Lacks(cost);
            if (kind == 0) return step;
            if (cost[kind] > rules.Room(kind)) return MoreRoom(kind);

            var source = new NextStep { Resource = kind, Lacking = cost[kind] - town.Goods[kind] };
            var producers = town.Plots.FindAll(plot => rules.LevelOf(plot).Product == kind);
            source.Cover = rules.CoversLeft().Find(cover => cover.Reward[kind] > 0 && rules.IsWon(cover.X, cover.Y));
            source.Plot = producers.Find(plot => rules.IsRipe(plot, now));
            if (source.Plot != null) source.Kind = Kinds.Collect;
            else if (source.Cover != null) source.Kind = Kinds.Clear;
            else if (producers.Count == 0) return Improve(rules.Tables.Groups.Find(group => rules.Tables.Find(group, 1)!.Product == kind)!);
            else
            {
                source.Kind = Kinds.AwaitGoods;
                source.Plot = producers[0];
            }
            return source;
        }

        /// <summary>One more store if the hall allows it, otherwise the next level of the lowest.</summary>
        private NextStep MoreRoom(int kind)
        {
            string group = rules.Tables.Groups.Find(group => rules.Tables.Find(group, 1)!.Room[kind] > 0)!;
            var stores = town.Plots.FindAll(plot => plot.Group == group);
            if (stores.Find(plot => plot.IsInWork) is { } busy) return new NextStep { Kind = Kinds.AwaitWork, Group = group, Plot = busy };
            stores.Sort((a, b) => a.Level - b.Level);
            return Begin(group, stores.Count == 0 || stores.Count < rules.Allowed(group) ? null : stores[0]);
        }
    }
}
