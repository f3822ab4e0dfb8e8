using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Cinderhold.Services.Chat;
using Cinderhold.Services.Game;
using Cinderhold.Services.Towns;

namespace Cinderhold.Services.Worlds;

/// <summary>
/// Returns the objects on the world map, and the rewards for beaten hordes. The game reports won battles itself; they are not
/// verified.
/// </summary>
public sealed class WorldService
{
    private readonly TownService _towns;

    public WorldService(Requests requests, TownService towns)
    {
        _towns = towns;
        requests.Question<CgViewWorld, WorldView>(View);
        requests.Change<CgBeatHorde, Town>(BeatHorde);
    }

    private static (int First, int Length) Middle(int first, int length)
    {
        int kept = Math.Clamp(length, 0, CgViewWorld.LongestSide);
        return ((int)Math.Clamp(first + ((long)length - kept) / 2, -kept, MapPlaceConfig.mapBlockGridWidth), kept);
    }

    private WorldView View(Call call, CgViewWorld request)
    {
        var ((x, width), (y, height)) = (Middle(request.X, request.Width), Middle(request.Y, request.Height));
        if (width == 0 || height == 0) return new WorldView();
        var grids = new RectInt(x, y, width, height);
        var view = _towns.World.View(grids);
        TownStore.CorrectTimes(call.Db, call.Player, call.Now);
        var beaten = call.Db.Rows(
            $"SELECT horde FROM beaten_hordes WHERE player = {call.Player} AND beaten_at > {call.Now - WorldHorde.AbsentFor}",
            static row => row.GetInt32(0));
        view.Hordes.RemoveAll(horde => beaten.Contains(horde.Id));
        view.Towns.AddRange(PlayersTowns(call, grids));
        view.OwnAlliance = (int)(call.Db.Number($"SELECT alliance FROM chat_members WHERE player = {call.Player}") ?? 0);
        return view;
    }

    // A hall whose construction time is over counts with its new level, even if its owner has not sent a request since.
    private static List<WorldTown> PlayersTowns(Call call, RectInt grids) => call.Db.Rows($"""
        SELECT world_x, world_y, name, level + (finish_at BETWEEN 1 AND {call.Now}), coalesce(alliance, 0)
        FROM towns JOIN players ON players.id = towns.player
            JOIN plots ON plots.player = towns.player AND kind = {TownRules.Hall}
            LEFT JOIN chat_members ON chat_members.player = towns.player
        WHERE world_x BETWEEN {grids.X} AND {grids.XMax - 1} AND world_y BETWEEN {grids.Y} AND {grids.YMax - 1}
        """, static row => new WorldTown
    {
        X = row.GetInt32(0),
        Y = row.GetInt32(1),
        Name = row.GetString(2),
        Level = row.GetInt32(3),
        Alliance = row.GetInt32(4),
        Tag = row.GetInt32(4) == WallWatch.Id ? WallWatch.Tag : "",
    });

    private Town BeatHorde(Call call, CgBeatHorde request)
    {
        var horde = _towns.World.FindHorde(request.HordeId) ?? throw new Refusal("refuse_unknown");
        TownStore.CorrectTimes(call.Db, call.Player, call.Now);
        int changed = call.Db.Execute($"""
            INSERT INTO beaten_hordes (player, horde, beaten_at) VALUES ({call.Player}, {horde.Id}, {call.Now})
            ON CONFLICT (player, horde) DO UPDATE SET beaten_at = excluded.beaten_at
                WHERE beaten_at <= {call.Now - WorldHorde.AbsentFor}
            """);
        Refusal.Unless(changed == 1, "refuse_horde_beaten");
        return _towns.Give(call, horde);
    }
}
