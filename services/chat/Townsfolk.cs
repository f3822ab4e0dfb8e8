using System.Linq;
using Cinderhold.Services.Storage;

namespace Cinderhold.Services.Chat;

/// <summary>The story's figures in the chat. They have spoken before the first player comes, and never answer.</summary>
internal static class Townsfolk
{
    public static readonly ChatPerson Herald = new(ChatVO.SystemUid, "@chat.system.playername@", "head_herald", 0);
    public static readonly ChatPerson Maren = new(101, "@role_maren@", "head_maren", WallWatch.Id);

    private static readonly ChatPerson _tobin = new(102, "@role_tobin@", "head_tobin", WallWatch.Id);
    private static readonly ChatPerson _wenna = new(103, "@hero_baker@", "head_baker", 0);

    // Who says the texts chat.world.1, chat.world.2 and so on, and chat.watch.1 and so on, by the first letter of the name.
    private const string WorldSpeakers = "TMTWMWTWMTMWWTMTWMTMWTWMTTMWMTWMWTMT", WatchSpeakers = "MTMTMTMTM";
    private const int SecondsBetweenLines = 200;

    /// <summary>Their names in every language of the game. No player may take one.</summary>
    public static string[] Names { get; } = ["Herald", "Maren", "Old Tobin", "Wenna the Baker", "传令官", "玛伦", "老托宾", "面包师温娜"];

    public static ChatPerson[] All { get; } = [Maren, _tobin, _wenna];

    /// <summary>Writes their lines into a new database, as if said in the last hours.</summary>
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

    /// <summary>At a player's first visit Maren greets him, asks to be his friend and invites him.</summary>
    public static void Welcome(Transaction db, ChatPerson player, long now)
    {
        if (db.Execute($"INSERT OR IGNORE INTO chat_visitors (player, invited) VALUES ({player.Id}, {now})") == 0) return;
        var greeting = Maren.SpeaksTo(player).WithKey("chat.welcome");
        greeting.Time = now;
        ChatLog.Add(db, ChatLog.Talk(Maren.Id, player.Id), greeting);
        Relations.Set(db, Maren.Id, player.Id, Relation.Asks);
    }
}
