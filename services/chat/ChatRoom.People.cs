using System;
using System.Collections.Generic;
using System.Linq;
using Ashgrove.Protocol.Structure;
using Google.Protobuf;

namespace Cinderhold.Services.Chat;

// Who knows whom, and who is who.
public sealed partial class ChatRoom
{
    // What a player is to another one.
    private const int NewFriend = 1, MyFriend = 2, Ally = 3, BlackFriend = 4, RequestFriend = 5;

    private const int MostFound = 20;

    private bool HandlePeople(ChatPlayer player, int command, CodedInputStream body, Action<ChatMessage?, short> answer)
    {
        switch (command)
        {
            case ProtoDef.CHAT_ADD_FRIEND:
                {
                    var other = PlayerOf(Read<AddFriendsReq>(body).Uid);
                    if (!other.Blocked.Contains(player.Id) && other != player) other.Asking.Add(player.Id);
                    answer(other.ToFriend(), 0);
                    Push(ProtoDef.PUSH_ADD_FRIEND, player.ToFriend(), p => p == other && other.Asking.Contains(player.Id));
                    return true;
                }
            case ProtoDef.CHAT_ACCEPT_FRIEND:
                {
                    var request = Read<AcceptReq>(body);
                    var other = PlayerOf(request.Uid);
                    bool isAccepted = player.Asking.Remove(other.Id) && request.Accept;
                    if (isAccepted)
                    {
                        player.Friends.Add(other.Id);
                        other.Friends.Add(player.Id);
                        Push(ProtoDef.PUSH_ACCEPT_FRIEND, player.ToFriend(), p => p == other);
                    }
                    answer(other.ToFriend(), isAccepted || !request.Accept ? (short)0 : Refused);
                    // The game takes every answer for a new friend.
                    if (!isAccepted && !player.Friends.Contains(other.Id)) Push(ProtoDef.CHAT_DELETE_FRIEND, new Int64Resp(other.Id), p => p == player);
                    return true;
                }
            case ProtoDef.CHAT_DELETE_FRIEND:
                {
                    var other = PlayerOf(Read<DeleteFriendReq>(body).Uid);
                    player.Friends.Remove(other.Id);
                    if (other.Friends.Remove(player.Id)) Push(ProtoDef.PUSH_DELETE_FRIEND, new Int64Resp(player.Id), p => p == other);
                    answer(new Int64Resp(other.Id), 0);
                    return true;
                }
            case ProtoDef.CHAT_BLOCK_FRIEND:
                {
                    var request = Read<BlockFriendReq>(body);
                    if (request.AddOrRemove) player.Blocked.Add(request.Uid);
                    else player.Blocked.Remove(request.Uid);
                    break;
                }
            case ProtoDef.CHAT_SEARCH_FRIEND:
                {
                    string name = Read<SearchFriends>(body).Name;
                    answer(new SearchFriendsResp([.. _players.Values.Where(p => name != "" && p.Name.Contains(name, StringComparison.OrdinalIgnoreCase)).Take(MostFound).Select(p => p.ToInfo(0))]), 0);
                    return true;
                }
            case ProtoDef.CHAT_GET_FRIENDS_LIST:
                answer(new ChatLoginResq { Players = Known(player) }, 0);
                return true;
            case ProtoDef.CHAT_ALLIANCE_INVITE:
                {
                    var request = Read<SendMessage2PlayerAllianceReq>(body);
                    var invitation = new SendMessage2PlayerAllianceResp(Signed(player, request.ChatInfo), request.AllianceInfo);
                    PlayerOf(request.Uid).Invitations.Add(invitation);
                    Push(ProtoDef.PUSH_ALLIANCE_INVITE, invitation, p => p.Id == request.Uid);
                    break;
                }
            case ProtoDef.CHAT_GET_ALLIANCE_INVITE_LIST:
                answer(new InvatePlayerAllianceResp([.. player.Invitations]), 0);
                return true;
            case ProtoDef.CHAT_CLEAR_ALLIANCE_INVITE: player.Invitations.Clear(); break;
            case ProtoDef.CHAT_CHANGE_PLAYER: player.Name = Read<ChangeNameReq>(body).Name; break;
            case ProtoDef.CHAT_CHANGE_AVATAR: player.Photo = Read<ChangeHeadReq>(body).Name; break;
            case ProtoDef.CHAT_CHANGE_ALLIANCE: player.Alliance = Read<ChangeAllianceReq>(body).Allianceid; break;
            case ProtoDef.CHAT_CHANGE_STRATEGIC_WEAPON: player.Weapons = Read<ChangeStrategicWeaponReq>(body).StrategicWeaponMetaId; break;
            case ProtoDef.SEND_CHAT_FRIEND_COUNT or ProtoDef.CHAT_GET_PLAYER_POWER: break;
            default: return false;
        }
        answer(null, 0);
        return true;
    }

    private List<ChatPlayerInfo> Known(ChatPlayer player)
    {
        List<ChatPlayerInfo> known = [];
        void Add(IEnumerable<long> ids, int relation) => known.AddRange(ids.Select(id => PlayerOf(id).ToInfo(relation)));
        Add(player.Asking, NewFriend);
        Add(player.Friends.Except(player.Blocked), MyFriend);
        if (player.Alliance != 0) Add(_players.Values.Where(p => p != player && p.Alliance == player.Alliance).Select(p => p.Id).ToArray(), Ally);
        Add(player.Blocked, BlackFriend);
        Add(_players.Values.Where(p => p.Asking.Contains(player.Id)).Select(p => p.Id).ToArray(), RequestFriend);
        return known;
    }
}
