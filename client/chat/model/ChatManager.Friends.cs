using System.Collections.Generic;
using System.Linq;
using Ashgrove.Protocol.Structure;
using Cinderhold.Engine;
using GameBase;

namespace Cinderhold;

// Friends, the black list and the search for players.
public partial class ChatManager
{
    private static int sendFriendCount = -1;
    private static bool hasSend;

    public List<ChatPlayerInfo>? searchPlayers;

    /// <summary>The player whose blocking or unblocking the server has not answered yet.</summary>
    public ChatPlayerVO? blockUser;

    public int GetSearchPlayerCount => searchPlayers?.Count ?? 0;

    /// <summary>The number of players whose friend requests are unanswered.</summary>
    public int NewFriendCount => GetChatPlayerListByType(ChatPlayerType.NEW_FRIEND).Count;

    private int FriendCount => GetChatPlayerListByType(ChatPlayerType.MY_FRIEND).Count;

    public void AddFriend(long uid) => Send(ProtoDef.CHAT_ADD_FRIEND, new AddFriendsReq(uid));

    public void AcceptFriend(long uid, bool accept) => Send(ProtoDef.CHAT_ACCEPT_FRIEND, new AcceptReq(uid, accept));

    public void DeleteFriend(long uid) => Send(ProtoDef.CHAT_DELETE_FRIEND, new DeleteFriendReq(uid));

    public void BlockFriend(ChatPlayerVO player, bool isOn)
    {
        blockUser = player;
        Send(ProtoDef.CHAT_BLOCK_FRIEND, new BlockFriendReq { Uid = player.id, AddOrRemove = isOn });
    }

    public void SearchFriends(string name) => Send(ProtoDef.CHAT_SEARCH_FRIEND, new SearchFriends(name));

    public void ClearSearchPlayers() => searchPlayers?.Clear();

    public void ReqChatFriendsList() => Send(ProtoDef.CHAT_GET_FRIENDS_LIST, new ChatLoginReq { Uid = Me.GameUid });

    public List<ChatPlayerVO> ParseChatPlayerInfo(List<ChatPlayerInfo> infos) => infos.ConvertAll(info => new ChatPlayerVO(info));

    public void AppendChatPlayerList(List<ChatPlayerVO> players) => LogFailure(() =>
    {
        Cache.AppendPlayerList(players);
        SendFriendCount();
    });

    /// <summary>Remembers that the number of friends should be reported. No request to the server contains it.</summary>
    public void SendFriendCount()
    {
        if (!hasSend && FriendCount != sendFriendCount) hasSend = true;
    }

    public bool IsRequestFriend(long uid) => Cache.IsFriendRelation(uid, ChatPlayerType.REQUEST_FRIEND);

    public bool IsNewFriend(long uid) => Cache.IsFriendRelation(uid, ChatPlayerType.NEW_FRIEND);

    public bool IsFriendWithMe(long uid) => Cache.IsFriendRelation(uid, ChatPlayerType.MY_FRIEND);

    public bool IsBlackFriend(long uid) => Cache.IsFriendRelation(uid, ChatPlayerType.BLACK_FRIEND);

    public List<ChatPlayerVO> GetChatPlayerListByType(ChatPlayerType type) => Cache.GetChatPlayerListByType(type);

    public ChatPlayerVO? GetChatPlayerById(long uid) => Cache.GetChatPlayerById(uid);

    /// <summary>Returns all header rows, and the players whose names contain the filter.</summary>
    public List<ChatPlayerVO> GetChatPlayerList(string? filter) =>
        Cache.GetChatPlayerList().FindAll(row => row.id < 0 || row.name.Contains(filter ?? ""));

    /// <summary>Returns the name of a list, with the number of its players online and in total.</summary>
    public string GetFriendTypeTitle(ChatPlayerType type, string? filter)
    {
        string? key = type switch
        {
            ChatPlayerType.NEW_FRIEND => "chat.friend.newtype",
            ChatPlayerType.MY_FRIEND => "chat.friend.mytype",
            ChatPlayerType.ALLIANCE => "chat.friend.grouptype",
            ChatPlayerType.BLACK_FRIEND => "chat.friend.blacktype",
            _ => null,
        };
        var players = GetChatPlayerListByType(type).FindAll(player => player.name.Contains(filter ?? ""));
        return key == null ? "" : $"{Language.GetContent(key)}({players.Count(player => player.isOnline)}/{players.Count})";
    }

    private void OnAddPlayerRecv(Message message) => MovePlayer(message, null, ChatPlayerType.REQUEST_FRIEND);

    private void AcceptFriendRecv(Message message) => MovePlayer(message, ChatPlayerType.NEW_FRIEND, ChatPlayerType.MY_FRIEND);

    private void OnPushAddFriend(Message message) => MovePlayer(message, null, ChatPlayerType.NEW_FRIEND);

    private void OnPushAcceptFriend(Message message) => MovePlayer(message, ChatPlayerType.REQUEST_FRIEND, ChatPlayerType.MY_FRIEND);

    private void OnDeletePlayerRecv(Message message) => RemovePlayer(message);

    private void OnPushDeleteFriend(Message message) => RemovePlayer(message);

    private void MovePlayer(Message message, ChatPlayerType? from, ChatPlayerType to)
    {
        if (Read<AddFriendsResp>(message) is { } other)
        {
            if (from != null) Cache.RemovePlayerByType(other.Uid, from.Value);
            AppendChatPlayerList([new ChatPlayerVO { id = other.Uid, icos = [other.Ico], name = ChatText.Name(other.Name), type = to }]);
            // The message does not tell who is online and who is in which alliance.
            ReqChatFriendsList();
        }
        MessageDispatcher.Send(MsgDef.MSG_FRIEND_APPEND);
    }

    // The server sends the same message for the end of a friendship and for a withdrawn or refused request.
    private static void RemovePlayer(Message message)
    {
        ChatPlayerType[] lists = [ChatPlayerType.MY_FRIEND, ChatPlayerType.NEW_FRIEND, ChatPlayerType.REQUEST_FRIEND];
        if (Read<Int64Resp>(message) is { } other)
            foreach (var list in lists) Cache.RemovePlayerByType(other.Param, list);
        MessageDispatcher.Send(MsgDef.MSG_FRIEND_APPEND);
    }

    private void OnRecvBlockFriend(Message message)
    {
        if (blockUser is not { } player) return;
        if (message.Data is Packet { _Status: 0 }) ToggleBlock(player);
        blockUser = null;
        MessageDispatcher.Send(MsgDef.MSG_FRIEND_APPEND);
    }

    private void ToggleBlock(ChatPlayerVO player)
    {
        if (IsBlackFriend(player.id))
        {
            Cache.RemovePlayerByType(player.id, ChatPlayerType.BLACK_FRIEND);
            ShowNotice("view_player_information18");
            return;
        }
        Cache.RemovePlayerByType(player.id, ChatPlayerType.MY_FRIEND);
        var blocked = new ChatPlayerVO
        {
            type = ChatPlayerType.BLACK_FRIEND,
            id = player.id,
            icos = player.icos,
            skinGroupId = player.skinGroupId,
            name = player.name,
            avatarFrame = player.avatarFrame,
            isOnline = player.isOnline,
        };
        AppendChatPlayerList([blocked]);
        ShowNotice("view_player_information17");
    }

    private void OnSearchPlayerRecv(Message message)
    {
        searchPlayers = Read<SearchFriendsResp>(message)?.Infos;
        MessageDispatcher.Send(MsgDef.CHAT_SEARCH_RESULT);
    }

    private void OnGetChatFriends(Message message)
    {
        if (Read<ChatLoginResq>(message) is { } reply) AppendChatPlayerList(ParseChatPlayerInfo(reply.Players));
    }

    private void OnReceiveFriendCount(Message message) => (sendFriendCount, hasSend) = (FriendCount, false);

    private void PushGetChatFriendCount(Message message) => SendFriendCount();
}
