using System.Collections.Generic;
using Cinderhold.Services.Storage;

namespace Cinderhold.Services.Chat;

/// <summary>The relation of one player to another. The numbers are stored in the database.</summary>
internal enum Relation { Asks = 1, Befriends = 2, Blocks = 3 }

/// <summary>
/// The stored requests, friendships and blocks. A player has at most one relation to another; a friendship is stored both ways.
/// </summary>
internal static class Relations
{
    public static Relation? Between(Transaction db, long player, long other) =>
        (Relation?)db.Number($"SELECT kind FROM chat_relations WHERE player = {player} AND other = {other}");

    public static void Set(Transaction db, long player, long other, Relation kind) =>
        db.Execute($"INSERT OR REPLACE INTO chat_relations (player, other, kind) VALUES ({player}, {other}, {kind})");

    /// <returns>True if the relation existed.</returns>
    public static bool End(Transaction db, long player, long other, Relation kind) =>
        db.Execute($"DELETE FROM chat_relations WHERE player = {player} AND other = {other} AND kind = {kind}") > 0;

    /// <returns>True if the two were friends, or one had sent the other a friend request.</returns>
    public static bool EndAllButBlocks(Transaction db, long one, long other) => db.Execute($"""
        DELETE FROM chat_relations WHERE player IN ({one}, {other}) AND other IN ({one}, {other}) AND kind != {Relation.Blocks}
        """) > 0;

    /// <summary>Returns the players to whom a player has this relation.</summary>
    public static List<long> From(Transaction db, long player, Relation kind) =>
        db.Rows($"SELECT other FROM chat_relations WHERE player = {player} AND kind = {kind}", static row => row.GetInt64(0));

    /// <summary>Returns the players who have this relation to a player.</summary>
    public static List<long> To(Transaction db, long player, Relation kind) =>
        db.Rows($"SELECT player FROM chat_relations WHERE other = {player} AND kind = {kind}", static row => row.GetInt64(0));
}
