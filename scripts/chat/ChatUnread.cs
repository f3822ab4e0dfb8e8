using Cinderhold;

/// <summary>Counts friend requests and private conversations with unread messages, and shows the sum on the chat's tab.</summary>
public static class ChatUnread
{
    // The setting that stores, for each partner, the time of the last message that the player has read.
    private const string LastRead = "chat_last_read_";

    public static void Begin()
    {
        _ = new Listener("MSG_ON_CHAT_LOGIN_SUCCESS", _ => MarkMissed());
        _ = new Listener("chat_read_success", _ => Update());
        _ = new Listener("MSG_APPEND", _ => Update());
        _ = new Listener("MSG_FRIEND_APPEND", _ => Update());
    }

    private static void MarkMissed()
    {
        foreach (var talk in ChatManager.instance.GetPrivateChatTypeList())
            if (talk.lastChat is { IsSelf: false } last && last.send_time > LocalDataManager.GetInt(LastRead + talk.typeid))
                ChatCache.instance.MarkUnread(talk.typeid);
    }

    private static void Update()
    {
        var chat = ChatManager.instance;
        int waiting = chat.NewFriendCount;
        foreach (var talk in chat.GetPrivateChatTypeList())
        {
            if (talk.lastChat is not { } last) continue;
            if (chat.HaveNewChatByTypeId(talk.typeid)) waiting++;
            else LocalDataManager.SetInt(LastRead + talk.typeid, (int)last.send_time);
        }
        MapFoot.SetBadge(FootTab.Chat, waiting);
    }
}
