using System.Collections.Generic;
using System.Globalization;
using Ashgrove.Protocol.Structure;
using Cinderhold.Services.Game;
using Cinderhold.Services.Storage;

namespace Cinderhold.Services.Chat;

/// <summary>Maren's alliance, which is the one that players can join. Every new player is invited.</summary>
public static class WallWatch
{
    public const long Id = 1;
    public const string Tag = "WW";

    private const string Name = "@alliance_wall_watch@";
    private const int CardPush = 5;

    public static void Handle(Requests requests)
    {
        requests.Question<CgGetAlliance, AllianceState>(static (call, _) => StateOf(call));
        requests.Change<CgJoinAlliance, AllianceState>(static (call, request) =>
        {
            Refusal.Unless(request.Id == Id, "refuse_unknown");
            call.Db.Execute($"INSERT OR IGNORE INTO chat_members (player, alliance) VALUES ({call.Player}, {Id})");
            return StateOf(call);
        });
    }

    internal static List<long> Members(Transaction db, long alliance) =>
        db.Rows($"SELECT player FROM chat_members WHERE alliance = {alliance}", static row => row.GetInt64(0));

    internal static SendMessage2PlayerAllianceResp Invitation(ChatPerson invited, long time)
    {
        var info = Townsfolk.Maren.SpeaksTo(invited);
        (info.Type, info.Time) = ((int)ChatType.ALLIANCE_INVITE, time);
        var card = new ChatAllianceInfo { Allianceid = Id, Tag = Tag, Name = Name, LeaderUid = info.FromUid, LeaderName = info.FromName };
        return new SendMessage2PlayerAllianceResp(info, card);
    }

    /// <summary>Creates Maren's message in the world channel, with the card of the alliance.</summary>
    internal static ChatInfo Card()
    {
        var info = Townsfolk.Maren.Speaks(ChatType.WORLD);
        info.ChannelPushId = CardPush;
        // The text; the flag's color, style, badge color and badge; level, name, tag, language, gift level, whether all may join,
        // and id.
        info.ServerParam =
            ["@chat.watch.call@", "0", "0", "0", "0", "1", Name, Tag, "all", "1", "true", Id.ToString(CultureInfo.InvariantCulture)];
        return info;
    }

    private static AllianceState StateOf(Call call)
    {
        var player = ChatPerson.Of(call.Db, call.Player);
        return new AllianceState { Id = player.Alliance, Tag = player.Tag };
    }
}
