using System.Collections.Generic;
using Cinderhold;

/// <summary>The step that the player should take next to win another area. The town's banner shows it.</summary>
public sealed class NextStep
{
    // Conditions in the table are only a few levels deep. The limit prevents an endless loop if a faulty table has a cycle.
    private const int MostConditions = 12;

    public enum Kinds { Build, Raise, Collect, Clear, WinArea, AwaitWork, AwaitGoods, Done }

    public Kinds Kind;

    /// <summary>The group to build, or the group of the plot.</summary>
    public string Group = "";

    /// <summary>The plot to upgrade, to collect from or to wait for.</summary>
    public Plot? Plot;
    public TownCover? Cover;

    /// <summary>The missing resource and its missing amount.</summary>
    public int Resource, Lacking;

    public static NextStep Of(Town town, TownRules rules, long now) => new Search(town, rules, now).First();

    private sealed class Search(Town town, TownRules rules, long now)
    {
        private int _depth;

        public NextStep First()
        {
            // The farm and the sawmill come first, because a town has no income without them.
            foreach (string group in (string[])[BuildingMeta.GroupId.Farm, BuildingMeta.GroupId.Sawmill])
                if (town.CountOf(group) == 0) return Improve(group);
            if (rules.NextArea is not { } area) return new NextStep { Kind = Kinds.Done };
            return rules.HallLevel < area.HallLevel ? Improve(TownRules.Hall) : Paying(area.Cost, new NextStep { Kind = Kinds.WinArea });
        }

        /// <summary>Returns the step toward the next level of a group's best building, or toward its first building.</summary>
        private NextStep Improve(string group)
        {
            var plot = town.Best(group);
            if (plot is { IsInWork: true }) return new NextStep { Kind = Kinds.AwaitWork, Group = group, Plot = plot };
            return Begin(group, plot);
        }

        /// <param name="plot">The building to upgrade; null for a new one.</param>
        private NextStep Begin(string group, Plot? plot)
        {
            var level = rules.Tables.Find(group, (plot?.Level ?? 0) + 1);
            if (level == null || ++_depth > MostConditions) return new NextStep { Kind = Kinds.Done };
            if (rules.MissingFor(level) is { } missing) return Improve(missing);
            if (plot == null && town.CountOf(group) >= rules.Allowed(group)) return Improve(TownRules.Hall);
            return Paying(level.Cost, new NextStep { Kind = plot == null ? Kinds.Build : Kinds.Raise, Group = group, Plot = plot });
        }

        /// <summary>Returns the given step if the town can pay for it, otherwise the step that brings the missing resource.</summary>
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
            else if (MoreIncome(producers, source.Lacking) is { } more) return more;
            else
            {
                source.Kind = Kinds.AwaitGoods;
                source.Plot = producers[0];
            }
            return source;
        }

        /// <summary>
        /// Returns the step that adds a producer or upgrades one, so that the player need not wait so long for goods; null if the wait
        /// is short or the town can do neither.
        /// </summary>
        private NextStep? MoreIncome(List<Plot> producers, int lacking)
        {
            int perMinute = 0;
            foreach (var plot in producers) perMinute += rules.LevelOf(plot).PerMinute;
            if (lacking <= perMinute) return null;

            string group = producers[0].Group;
            var ruin = rules.CoversLeft().Find(cover => cover.Becomes == group && rules.WhyNotClear(cover) == null);
            if (ruin != null) return new NextStep { Kind = Kinds.Clear, Cover = ruin };
            if (rules.WhyNotBuild(group) == null) return new NextStep { Kind = Kinds.Build, Group = group };
            var raised = producers.Find(plot => rules.WhyNotRaise(plot) == null);
            return raised == null ? null : new NextStep { Kind = Kinds.Raise, Group = group, Plot = raised };
        }

        /// <summary>
        /// Returns the step that adds storage: another store if the hall allows it, otherwise an upgrade of the store with the
        /// lowest level.
        /// </summary>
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
