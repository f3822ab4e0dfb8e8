using System.Linq;
using Cinderhold.Services.Storage;

namespace Cinderhold.Services.Chat;

/// <summary>The story's figures in the chat. Their messages are stored before the first player logs in, and they never answer.</summary>
internal static class Townsfolk
{
    public static readonly ChatPerson Herald = new(ChatVO.SystemUid, "@chat.system.playername@", "head_herald", 0);
    public static readonly ChatPerson Maren = new(101, "@role_maren@", "head_maren", WallWatch.Id);

    private static readonly ChatPerson _tobin = new(102, "@role_tobin@", "head_tobin", WallWatch.Id);
    private static readonly ChatPerson _wenna = new(103, "@hero_baker@", "head_baker", 0);

    // The speakers of the texts chat.world.1, chat.world.2 and so on, and of chat.watch.1 and so on, by the first letters of their
    // names.
    private const string WorldSpeakers = "TMTWMWTWMTMWWTMTWMTMWTWMTTMWMTWMWTMT", WatchSpeakers = "MTMTMTMTM";
    private const int SecondsBetweenLines = 200;

    /// <summary>The names of the figures in all languages of the game. Players cannot use these names.</summary>
    public static string[] Names { get; } = ["Herald", "Maren", "Old Tobin", "Wenna the Baker", "传令官", "玛伦", "老托宾", "面包师温娜"];

    public static ChatPerson[] All { get; } = [Maren, _tobin, _wenna];

    /// <summary>Adds the figures' messages to a new database, with times in the last hours.</summary>
    public static void SpeakFirst(Transaction db, long now)
    {
        if (db.Number($"SELECT 1 FROM chat_messages LIMIT 1") != null) return;
        Say(WorldSpeakers, "chat.world.", ChatLog.World, ChatType.WORLD);
        Say(WatchSpeakers, "chat.watch.", ChatLog.Alliance(WallWatch.Id), ChatType.ALLIANCE);
        var card = WallWatch.Card();
        card.Time = now - 1;
        ChatLog.Add(db, ChatLog.World, card);

        void Say(string speakers, string keys, string channel, ChatType type)
        {
            foreach (var (index, letter) in speakers.Index())
            {
                var line = (letter switch { 'M' => Maren, 'T' => _tobin, _ => _wenna }).Speaks(type).WithKey(keys + (index + 1));
                line.Time = now - (speakers.Length - index) * SecondsBetweenLines;
                ChatLog.Add(db, channel, line);
            }
        }
    }

    /// <summary>Greets a new player: Maren sends a message, a friend request and an invitation.</summary>
    public static void Welcome(Transaction db, ChatPerson player, long now)
    {
        if (db.Execute($"INSERT OR IGNORE INTO chat_visitors (player, invited) VALUES ({player.Id}, {now})") == 0) return;
        var greeting = Maren.SpeaksTo(player).WithKey("chat.welcome");
        greeting.Time = now;
        ChatLog.Add(db, ChatLog.Talk(Maren.Id, player.Id), greeting);
        Relations.Set(db, Maren.Id, player.Id, Relation.Asks);
    }
}
