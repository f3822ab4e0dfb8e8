using Cinderhold;

/// <summary>Shows on the chat's tab the sum of the numbers that the window's own tabs show.</summary>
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
        _ = new Listener("MSG_ALLIANCE_MYALLIANCE_UPDATE", _ => Update());
    }

    private static void MarkMissed()
    {
        foreach (var talk in ChatManager.instance.GetPrivateChatTypeList())
            if (talk.lastChat is { IsSelf: false } last && last.send_time != LocalDataManager.GetInt(LastRead + talk.typeid))
                ChatCache.instance.MarkUnread(talk.typeid);
    }

    private static void Update()
    {
        var chat = ChatManager.instance;
        foreach (var talk in chat.GetPrivateChatTypeList())
            if (talk.lastChat is { } last && !chat.HaveNewChatByTypeId(talk.typeid))
                LocalDataManager.SetInt(LastRead + talk.typeid, (int)last.send_time);
        MapFoot.SetBadge(FootTab.Chat, chat.OpenInvitationCount + chat.PrivateNewsCount);
    }
}
