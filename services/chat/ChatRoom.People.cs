/*
 * Answers requests about how players stand to one another: friend requests, friendships, blocks,
 * searches and alliance invitations. The handlers run inside the transaction that Run opens, so
 * they work on the shared _db and only queue their packets. The queue leaves after the commit in
 * the order in which it was filled; a refusal thrown halfway leaves it unsent. Known also builds
 * the player lists for a login.
 */
using System.Collections.Generic;
using System.Linq;
using Ashgrove.Protocol.Structure;

namespace Cinderhold.Services.Chat;

// Friends, blocks, the search for players, and invitations.
public sealed partial class ChatRoom
{
    private const int MostFound = 20;

    private ChatPerson Other(ChatCall call, long id)
    {
        ChatRefusal.Unless(id != call.Player.Id, ChatStatus.NotAllowed);
        return ChatPerson.Of(_db, id);
    }

    private bool IsBlockBetween(long one, long other) =>
        Relations.Between(_db, one, other) == Relation.Blocks || Relations.Between(_db, other, one) == Relation.Blocks;

    private void AddFriend(ChatCall call)
    {
        ChatPerson player = call.Player, other = Other(call, call.Read<AddFriendsReq>().Uid);
        var own = Relations.Between(_db, player.Id, other.Id);
        ChatRefusal.Unless(own != Relation.Befriends, ChatStatus.AlreadyFriends);
        ChatRefusal.Unless(!IsBlockBetween(player.Id, other.Id), ChatStatus.NotAllowed);
        Answer(call, other.ToFriend());
        if (Relations.Between(_db, other.Id, player.Id) == Relation.Asks)
        {
            // Both players have sent a friend request, so both have accepted.
            Befriend(call, other);
            Send(call.Session, ProtoDef.PUSH_ACCEPT_FRIEND, other.ToFriend());
        }
        else if (own == null)
        {
            // Past the refusals above, the player's own relation is none or a request, so a
            // repeated request is answered but not stored or pushed again.
            Relations.Set(_db, player.Id, other.Id, Relation.Asks);
            Push([other.Id], ProtoDef.PUSH_ADD_FRIEND, player.ToFriend());
        }
    }

    private void AcceptFriend(ChatCall call)
    {
        var request = call.Read<AcceptReq>();
        var other = Other(call, request.Uid);
        // Deleting the request is also the test that it exists: if no row goes, the call is
        // refused, so one request cannot be answered twice.
        ChatRefusal.Unless(Relations.End(_db, other.Id, call.Player.Id, Relation.Asks), ChatStatus.NotAllowed);
        if (request.Accept)
        {
            Befriend(call, other);
            return;
        }
        Push([other.Id], ProtoDef.PUSH_DELETE_FRIEND, new Int64Resp(call.Player.Id));
        // The client adds the player of every answer to its friends, so a removal must follow.
        Answer(call, other.ToFriend());
        Send(call.Session, ProtoDef.CHAT_DELETE_FRIEND, new Int64Resp(other.Id));
    }

    private void Befriend(ChatCall call, ChatPerson other)
    {
        // Set replaces the row of the same pair. If 7 has asked 9 and 9 then adds 7, the row from
        // 7 to 9 turns from Asks to Befriends, and one from 9 to 7 is added.
        Relations.Set(_db, call.Player.Id, other.Id, Relation.Befriends);
        Relations.Set(_db, other.Id, call.Player.Id, Relation.Befriends);
        Send(call.Session, ProtoDef.CHAT_ACCEPT_FRIEND, other.ToFriend());
        Push([other.Id], ProtoDef.PUSH_ACCEPT_FRIEND, call.Player.ToFriend());
    }

    private void DeleteFriend(ChatCall call) => PartWith(call, Other(call, call.Read<DeleteFriendReq>().Uid).Id);

    /// <summary>Ends a friendship or a friend request in either direction. Blocks are kept.</summary>
    private void PartWith(ChatCall call, long other)
    {
        long player = call.Player.Id;
        if (Relations.EndAllButBlocks(_db, player, other)) Push([other], ProtoDef.PUSH_DELETE_FRIEND, new Int64Resp(player));
        Send(call.Session, ProtoDef.CHAT_DELETE_FRIEND, new Int64Resp(other));
    }

    private void Block(ChatCall call)
    {
        var request = call.Read<BlockFriendReq>();
        long other = Other(call, request.Uid).Id;
        Answer(call, null);
        if (request.AddOrRemove)
        {
            // This must come before Set, which would overwrite the player's own pending request;
            // PartWith would then find nothing to delete and not tell the other player that the
            // request is gone.
            PartWith(call, other);
            Relations.Set(_db, call.Player.Id, other, Relation.Blocks);
        }
        else
        {
            Relations.End(_db, call.Player.Id, other, Relation.Blocks);
        }
    }

    private void Search(ChatCall call)
    {
        // An empty name finds nobody, because the query excludes it; instr alone would match every
        // name.
        string name = call.Read<SearchFriends>().Name;
        // Shorter names come first, so that an exact match is included however many names contain the text.
        var found = _db.Rows($"""
            SELECT id FROM players WHERE id != {call.Player.Id} AND {name} != '' AND instr(lower(name), lower({name})) > 0
            ORDER BY length(name), id LIMIT {MostFound}
            """, static row => row.GetInt64(0));
        Answer(call, new SearchFriendsResp([.. Listed(found, ChatPlayerType.CHAT)]));
    }

    private List<ChatPlayerInfo> Known(ChatPerson player)
    {
        var figures = Townsfolk.All.Where(figure => figure.Alliance == player.Alliance).Select(figure => figure.Id);
        // Without the test for 0, a figure without an alliance would be listed as an ally. Except
        // also drops duplicates, so a figure who is among the members too appears once.
        var allies = player.Alliance == 0 ? [] : figures.Concat(WallWatch.Members(_db, player.Alliance)).Except([player.Id]);
        return
        [
            .. Listed(Relations.To(_db, player.Id, Relation.Asks), ChatPlayerType.NEW_FRIEND),
            .. Listed(Relations.From(_db, player.Id, Relation.Befriends), ChatPlayerType.MY_FRIEND),
            .. Listed(allies, ChatPlayerType.ALLIANCE),
            .. Listed(Relations.From(_db, player.Id, Relation.Blocks), ChatPlayerType.BLACK_FRIEND),
            .. Listed(Relations.From(_db, player.Id, Relation.Asks), ChatPlayerType.REQUEST_FRIEND),
        ];
    }

    /// <summary>
    /// The players are looked up only when the result is enumerated, so it must be consumed while
    /// the transaction in _db is running.
    /// </summary>
    private IEnumerable<ChatPlayerInfo> Listed(IEnumerable<long> players, ChatPlayerType list) =>
        players.Select(id => ChatPerson.Of(_db, id).ToInfo(list, IsOnline(id)));

    private void ListInvitations(ChatCall call)
    {
        long? invited = call.Player.Alliance == 0 ? _db.Number($"SELECT invited FROM chat_visitors WHERE player = {call.Player.Id}") : null;
        Answer(call, new InvatePlayerAllianceResp(invited == null ? [] : [WallWatch.Invitation(call.Player, invited.Value)]));
    }

    private void ClearInvitations(ChatCall call)
    {
        // The row itself has to stay: Townsfolk.Welcome takes it as the sign that a player was
        // greeted, and without it the next login would bring the greeting, request and invitation
        // again.
        _db.Execute($"UPDATE chat_visitors SET invited = NULL WHERE player = {call.Player.Id}");
        Answer(call, null);
    }
}
