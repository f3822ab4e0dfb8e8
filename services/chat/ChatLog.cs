using System;
using System.Collections.Generic;
using System.Linq;
using Ashgrove.Protocol.Structure;
using Cinderhold.Services.Storage;
using Google.Protobuf;

namespace Cinderhold.Services.Chat;

/// <summary>The stored chat messages. Channels are identified by strings; times are seconds since 1970.</summary>
internal static class ChatLog
{
    public const string World = "world";

    private const int Kept = 500, PageSize = 20;

    /// <summary>The seconds from which on a difference is corrected. The clock soon makes up for a smaller one.</summary>
    private const int LeastCorrection = 60;

    public static string Alliance(long id) => FormattableString.Invariant($"alliance {id}");

    public static string Talk(long one, long other) => FormattableString.Invariant($"talk {Math.Min(one, other)} {Math.Max(one, other)}");

    public static void Add(Transaction db, string channel, ChatInfo info)
    {
        db.Execute($"""
            INSERT INTO chat_messages (channel, time, sender, info)
            VALUES ({channel}, {info.Time}, {info.FromUid}, {ChatPackets.Encode(info)})
            """);
        db.Execute($"""
            DELETE FROM chat_messages WHERE id IN
                (SELECT id FROM chat_messages WHERE channel = {channel} ORDER BY time DESC, id DESC LIMIT -1 OFFSET {Kept})
            """);
        if (info.ToUid != 0)
            db.Execute($"""
                INSERT OR IGNORE INTO chat_talks (player, partner) VALUES ({info.FromUid}, {info.ToUid}), ({info.ToUid}, {info.FromUid})
                """);
    }

    /// <summary>
    /// Moves messages back whose times are far ahead, because the clock was wrong then. Otherwise they would stay the newest ones for as
    /// long as it was ahead.
    /// </summary>
    public static void CorrectTimes(Transaction db, long now)
    {
        long ahead = (db.Number($"SELECT max(time) FROM chat_messages") ?? 0) - now;
        if (ahead < LeastCorrection) return;
        var infos = db.Rows($"SELECT id, info FROM chat_messages WHERE time > {now}",
            static row => (Id: row.GetInt64(0), Info: Read((byte[])row[1])));
        foreach (var (id, info) in infos)
        {
            info.Time -= ahead;
            db.Execute($"UPDATE chat_messages SET time = {info.Time}, info = {ChatPackets.Encode(info)} WHERE id = {id}");
        }
    }

    public static bool Has(Transaction db, string channel, long time, long sender) =>
        db.Number($"SELECT 1 FROM chat_messages WHERE channel = {channel} AND time = {time} AND sender = {sender}") != null;

    /// <summary>
    /// Returns the newest page of messages up to a time, oldest first. It omits messages that the reader has cleared and those of
    /// players he has blocked. All messages of the oldest second are included, since the next page is requested by that second.
    /// </summary>
    public static List<ChatInfo> Page(Transaction db, string channel, long reader, long upTo, long partner = 0)
    {
        long cleared = db.Number($"SELECT cleared FROM chat_talks WHERE player = {reader} AND partner = {partner}") ?? 0;
        return db.Rows($"""
            WITH seen AS (
                SELECT id, time, info FROM chat_messages WHERE channel = {channel} AND time <= {upTo} AND id > {cleared}
                AND (sender = {partner}
                    OR sender NOT IN (SELECT other FROM chat_relations WHERE player = {reader} AND kind = {Relation.Blocks})))
            SELECT info FROM seen WHERE time >= (SELECT min(time) FROM (SELECT time FROM seen ORDER BY time DESC LIMIT {PageSize}))
            ORDER BY time, id
            """, static row => Read((byte[])row[0]));
    }

    /// <summary>Returns the last message of each private conversation of a player.</summary>
    public static List<ChatInfo> LastOfTalks(Transaction db, long player) =>
    [
        .. db.Rows($"SELECT partner FROM chat_talks WHERE player = {player}", static row => row.GetInt64(0))
            .SelectMany(partner => Page(db, Talk(player, partner), player, long.MaxValue, partner).TakeLast(1)),
    ];

    /// <summary>Hides the messages of a private conversation so far from one of its two players.</summary>
    public static void Clear(Transaction db, long player, long partner) =>
        db.Execute($"UPDATE chat_talks SET cleared = (SELECT max(id) FROM chat_messages) WHERE player = {player} AND partner = {partner}");

    private static ChatInfo Read(byte[] info) => ChatPackets.Decode<ChatInfo>(new CodedInputStream(info));
}
