using Cinderhold.Services.Storage;

namespace Cinderhold.Services.Towns;

/// <summary>Reads and writes whole towns.</summary>
public static class TownStore
{
    public static Town? Load(Transaction db, long player)
    {
        var town = db.Row($"SELECT world_x, world_y, areas_won, food, water, wood, iron FROM towns WHERE player = {player}", static row => new Town
        {
            WorldX = row.GetInt32(0),
            WorldY = row.GetInt32(1),
            AreasWon = row.GetInt32(2),
            Goods = { [Goods.Food] = row.GetInt32(3), [Goods.Water] = row.GetInt32(4), [Goods.Wood] = row.GetInt32(5), [Goods.Iron] = row.GetInt32(6) },
        });
        if (town == null) return null;
        town.Plots.AddRange(db.Rows($"SELECT id, kind, level, x, y, finish_at, collected_at FROM plots WHERE player = {player} ORDER BY id",
            static row => new Plot
            {
                Id = row.GetInt32(0),
                Group = row.GetString(1),
                Level = row.GetInt32(2),
                X = row.GetInt32(3),
                Y = row.GetInt32(4),
                FinishAt = row.GetInt64(5),
                CollectedAt = row.GetInt64(6),
            }));
        town.Cleared.AddRange(db.Rows($"SELECT cover FROM cleared_covers WHERE player = {player}", static row => row.GetInt32(0)));
        return town;
    }

    /// <summary>
    /// Moves a player's times back if the clock has been set back since his town was saved. So work takes no longer, beaten hordes stay
    /// away as long as they should, and nothing is produced twice.
    /// </summary>
    public static void CorrectTimes(Transaction db, long player, long now)
    {
        long ahead = (db.Number($"SELECT saved_at FROM towns WHERE player = {player}") ?? 0) - now;
        if (ahead <= 0) return;
        db.Execute($"UPDATE towns SET saved_at = {now} WHERE player = {player}");
        db.Execute($"UPDATE plots SET collected_at = collected_at - {ahead} WHERE player = {player}");
        db.Execute($"UPDATE plots SET finish_at = finish_at - {ahead} WHERE player = {player} AND finish_at != 0");
        db.Execute($"UPDATE beaten_hordes SET beaten_at = beaten_at - {ahead} WHERE player = {player}");
    }

    // Saves a town. Plots and cleared covers are only added, since towns never lose them.
    public static void Save(Transaction db, long player, Town town, long now)
    {
        var goods = town.Goods;
        db.Execute($"""
            INSERT OR REPLACE INTO towns (player, world_x, world_y, areas_won, food, water, wood, iron, saved_at)
            VALUES ({player}, {town.WorldX}, {town.WorldY}, {town.AreasWon},
                {goods[Goods.Food]}, {goods[Goods.Water]}, {goods[Goods.Wood]}, {goods[Goods.Iron]}, {now})
            """);
        foreach (var plot in town.Plots)
            db.Execute($"""
                INSERT OR REPLACE INTO plots (player, id, kind, level, x, y, finish_at, collected_at)
                VALUES ({player}, {plot.Id}, {plot.Group}, {plot.Level}, {plot.X}, {plot.Y}, {plot.FinishAt}, {plot.CollectedAt})
                """);
        foreach (int cover in town.Cleared) db.Execute($"INSERT OR IGNORE INTO cleared_covers (player, cover) VALUES ({player}, {cover})");
    }
}
