/*
 * Runs once the player's state is available, because the chat's identity is copied from it. Begin
 * sets up that identity and the masked words, then the chat context, and then the listeners of the
 * other chat classes. The alliance arrives later by a server answer, and only then is the login
 * message sent.
 */
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Starts the chat once the player's data is loaded, and passes on each change of his name and head.</summary>
public static class ChatStart
{
    public static void Begin()
    {
        var player = PlayerModel.State;
        ChatPlayerData.Init(ClientConfig.serverId, long.Parse(ClientConfig.userId), 0, player.Name, player.Head, "",
            ClientConfig.loginToken, ClientConfig.appVersion, ClientConfig.userId);
        foreach (string word in Language.GetContent("chat.masked").Split(',')) WordFilter.Instance.AddWord(word);
        ChatFacade.instance.InitChatContext();
        PlayerModel.Changed += TellProfile;
        ChatCards.Begin();
        ChatUnread.Begin();
        ChatPlaces.Begin();
        ChatScreens.Begin();
        if (Folders.PlayerNumber > 1) Toast.Say("chat.second_player", Folders.PlayerNumber.ToString(), player.Name);

        ServerLine.Ask(new CgGetAlliance(), alliance =>
        {
            ChatCards.Take(alliance);
            MessageDispatcher.Send("MSGP_" + ProtoDef.PUSH_LOGIN_PUSH);
        });
    }

    /// <summary>
    /// Runs on every change of the player's state and compares it with the chat's own copy, so that
    /// a change of coins, for example, announces nothing.
    /// </summary>
    private static void TellProfile()
    {
        var known = ChatPlayerData.Instance!;
        if (known.Name != PlayerModel.State.Name)
        {
            known.Name = PlayerModel.State.Name;
            ChatFacade.hotToMainEvent.SafeInvoke("playerChangeName", null);
        }
        if (known.Photo == PlayerModel.State.Head) return;
        known.Photo = PlayerModel.State.Head;
        MessageDispatcher.Send("MSGP_" + ProtoDef.GENERAL_CHANGE_PHOTO);
    }
}
