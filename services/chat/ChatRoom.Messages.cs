using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using Ashgrove.Protocol.Structure;
using Cinderhold.Services.Game;

namespace Cinderhold.Services.Chat;

// Sending and reading messages. Clients identify a message by its second and its sender, so if a player sends several in one
// second, the others wait for the next seconds.
public sealed partial class ChatRoom
{
    private const int MostWaitingLines = 10, BossPush = 2;

    private static readonly TimeSpan _lookAgain = TimeSpan.FromMilliseconds(50);

    private readonly List<Line> _waiting = [];

    /// <summary>Announces that a player has beaten a boss, in the world channel and on the banner.</summary>
    /// <param name="bossNameKey">The text key of the boss's name.</param>
    public void TellBossBeaten(long player, string bossNameKey)
    {
        lock (_sync)
            Run(() =>
            {
                string[] names = [ChatPerson.Of(_db, player).Name, $"@{bossNameKey}@"];
                var news = Townsfolk.Herald.Speaks(ChatType.WORLD).WithKey($"push_{BossPush}", names);
                news.ChannelPushId = BossPush;
                Say(new Line(ChatLog.World, news, null));
                Push(_present.Keys, ProtoDef.PUSH_BROADCAST_MESSAGE, new SendMessage2ScreenResp
                {
                    ChatInfos = [Townsfolk.Herald.Speaks(ChatType.BROAD_CAST)],
                    LanguageKey = $"push_{BossPush}",
                    AllianceNotifyParams = [.. names.Select(name => new AllianceNotifyParams(0, [name]))],
                });
            });
    }

    /// <summary>Sends the waiting messages that are due. Called by the room's own timer.</summary>
    public void SayWaitingLines()
    {
        lock (_sync)
        {
            if (_waiting.Count == 0) return;
            Line[] lines = [.. _waiting];
            _waiting.Clear();
            try
            {
                Run(() => Array.ForEach(lines, Say));
            }
            catch (Exception error)
            {
                Console.Error.WriteLine($"chat: {lines.Length} lines could not be stored: {error.Message}");
                _waiting.Clear();
                foreach (var line in lines)
                    if (line.Call is { } call) Refuse(call.Session, call.Command, call.Repeated, error);
            }
        }
    }

    private void SayToWorld(ChatCall call) =>
        Say(new Line(ChatLog.World, call.Player.Speaks(ChatType.WORLD).WithTextOf(call.Read<SendMessage2WorldReq>().ChatInfo), call));

    private void SayToAlliance(ChatCall call)
    {
        var (player, request) = (call.Player, call.Read<SendMessage2AllianceReq>());
        ChatRefusal.Unless(player.Alliance != 0 && request.AllianceID == player.Alliance, ChatStatus.NotAllowed);
        var info = request.ChatInfo?.FromUid == ChatVO.SystemUid
            ? Announcement(player, request.ChatInfo)
            : player.Speaks(ChatType.ALLIANCE).WithTextOf(request.ChatInfo);
        Say(new Line(ChatLog.Alliance(player.Alliance), info, call));
    }

    /// <summary>
    /// Clients announce that their player has joined the alliance, which is accepted once. The other announcements are about ranks,
    /// which no player has.
    /// </summary>
    private ChatInfo Announcement(ChatPerson player, ChatInfo sent)
    {
        const string key = "chat.system.joinalliance";
        ChatRefusal.Unless(sent.Source.Contains($"\"{key}\""), ChatStatus.NotAllowed);
        int changed = _db.Execute($"UPDATE chat_members SET is_announced = 1 WHERE player = {player.Id} AND is_announced = 0");
        ChatRefusal.Unless(changed == 1, ChatStatus.NotAllowed);
        var info = Townsfolk.Herald.Speaks(ChatType.ALLIANCE);
        info.FromAllianceId = info.ToAllianceId = player.Alliance;
        info.Source += "&" + new ChatSystemMessage { key = key, pars = [player.Name], type = PackChatJsonType.ALLIANCE_JOIN }.Pack();
        return info;
    }

    private void SayToPlayer(ChatCall call)
    {
        var request = call.Read<SendMessage2PlayerReq>();
        ChatPerson player = call.Player, other = Other(call, request.Uid);
        Say(new Line(ChatLog.Talk(player.Id, other.Id), player.SpeaksTo(other).WithTextOf(request.ChatInfo), call));
    }

    private void Say(Line line)
    {
        var info = line.Info;
        // Blocks are checked at this point, so that they also stop messages that are still waiting.
        if (info.ToUid != 0 && IsBlockBetween(info.FromUid, info.ToUid))
        {
            Send(line.Call!.Session, ProtoDef.PUSH_PERSONAL_MESSAGE, new SendMessage2PlayerResp { BeBlock = true });
            if (line.Call.Repeated != null) _done.Add(line.Call.Repeated);
            return;
        }
        int waiting = _waiting.Count(other => other.Info.FromUid == info.FromUid);
        if (waiting > 0 || ChatLog.Has(_db, line.Channel, _now, info.FromUid))
        {
            ChatRefusal.Unless(waiting < MostWaitingLines || info.FromUid == ChatVO.SystemUid, ChatStatus.TooFast);
            // The Herald is never refused: his oldest news makes way for the new.
            if (waiting >= MostWaitingLines && _waiting.Find(other => other.Call == null) is { } oldest) _waiting.Remove(oldest);
            if (_waiting.Count == 0) _timer.Change(_lookAgain, Timeout.InfiniteTimeSpan);
            _waiting.Add(line);
            return;
        }
        info.Time = _now;
        ChatLog.Add(_db, line.Channel, info);
        if (line.Call?.Repeated is { } repeated)
        {
            StoredAnswers.Add(_db, line.Call.Player.Id, repeated.Session, repeated.RequestId, []);
            _done.Add(repeated);
        }
        if (info.ToUid != 0)
            Push([info.FromUid, info.ToUid], ProtoDef.PUSH_PERSONAL_MESSAGE, new SendMessage2PlayerResp { ChatInfo = info });
        else if (line.Channel == ChatLog.World)
            Deliver(line, _present.Keys, ProtoDef.PUSH_WORLD_MESSAGE, new SendMessage2WorldResp { ChatInfos = [info] });
        else
            Deliver(line, WallWatch.Members(_db, info.FromAllianceId), ProtoDef.PUSH_ALLIANCE_MESSAGE,
                new SendMessage2AllianceResp([info]));
    }

    // The sender gets the message as the answer to his request. Players who have blocked him do not get it.
    private void Deliver(Line line, IEnumerable<long> readers, int push, ChatMessage message)
    {
        var skipped = Relations.To(_db, line.Info.FromUid, Relation.Blocks);
        if (line.Call is { } call && _present.GetValueOrDefault(call.Player.Id) == call.Session)
        {
            Answer(call, message);
            skipped.Add(call.Player.Id);
        }
        Push(readers.Except(skipped), push, message);
    }

    private void GiveOlder(ChatCall call)
    {
        var (asked, player) = (call.Read<ChatLoginReq>(), call.Player);
        var older = new ChatLoginResq();
        if (call.Command == ProtoDef.CHAT_GET_WORLD_LIST)
            older.WorldChatInfos = Page(call.Session, ChatLog.World, asked.World);
        else if (call.Command == ProtoDef.CHAT_GET_PRIVATE_LIST)
            older.PlayersChatInfos = Page(call.Session, ChatLog.Talk(player.Id, asked.Uid), asked.Alliance, asked.Uid);
        else if (player.Alliance != 0)
            older.AllianceChatInfos = Page(call.Session, ChatLog.Alliance(player.Alliance), asked.Alliance);
        Answer(call, older);
    }

    /// <summary>
    /// Returns a page of older messages. A client requests it by the time of the oldest message that it has. Without messages it
    /// sends the time of its own clock, which may be slow, so it gets the newest page.
    /// </summary>
    private List<ChatInfo> Page(ChatSession session, string channel, long time, long partner = 0)
    {
        long upTo = session.OldestGiven.TryGetValue(channel, out long given) ? time <= given ? time - 1 : time : long.MaxValue;
        var page = ChatLog.Page(_db, channel, session.Player, upTo, partner);
        if (page.Count > 0) session.OldestGiven[channel] = page[0].Time;
        return page;
    }

    private void ClearTalk(ChatCall call)
    {
        long partner = call.Read<ChatLoginReq>().Uid;
        ChatLog.Clear(_db, call.Player.Id, partner);
        call.Session.OldestGiven.Remove(ChatLog.Talk(call.Player.Id, partner));
        Answer(call, null);
    }

    private void Report(ChatCall call)
    {
        var report = call.Read<ChatReportReq>();
        ChatRefusal.Unless(report.ChatContent.Length <= PlayerText.LongestText, ChatStatus.TooLong);
        Console.WriteLine($"chat: {call.Player.Id} reports {report.Uid}: {PlayerText.Clean(report.ChatContent).ReplaceLineEndings(" ")}");
        Answer(call, null);
    }

    /// <param name="Call">The request that sent the message; null for announcements.</param>
    private sealed record Line(string Channel, ChatInfo Info, ChatCall? Call);
}
