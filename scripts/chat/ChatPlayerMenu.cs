/*
 * Builds the menu for a clicked head from the chat manager's friend and block lists. Open decides
 * between the profile and the menu; Make always offers three buttons, as many as ChatChoiceWindow
 * holds.
 */
using System;
using Cinderhold;

/// <summary>The menu that opens with a click on another player's head: write, add as a friend, block. The player's own head opens his profile.</summary>
public static class ChatPlayerMenu
{
    public static void Open(ChatPlayerVO player)
    {
        // Ids of zero or below belong to no player who could be written to or blocked.
        if (player.id <= 0) return;
        if (player.id == ChatPlayerData.Instance!.GameUid) Window.Open(() => new ProfileWindow());
        else Window.Open(() => Make(player));
    }

    /// <summary>
    /// The first matching friend state wins: a blocked player who is still a friend shows
    /// "already", not the hint about blocking.
    /// </summary>
    private static ChatChoiceWindow Make(ChatPlayerVO player)
    {
        var chat = ChatManager.instance;
        long id = player.id;
        bool isBlocked = chat.IsBlackFriend(id);
        var menu = new ChatChoiceWindow(player.name, "").WithHead(player.photoName, player.avatarFrame);
        menu.Offer("chat.private.msg", () => PrivateChatScreen.Open(player));
        if (chat.IsFriendWithMe(id)) menu.Offer("chat.friend.already", null);
        else if (chat.IsRequestFriend(id)) menu.Offer("chat.friend.haveadd", null);
        else if (isBlocked) menu.Offer("chat.friend.add", () => Toast.Say("chat.addfriend.blacktips"));
        else if (chat.IsNewFriend(id)) menu.Offer("chat.friend.accept", Online(() => chat.AcceptFriend(id, true)));
        else menu.Offer("chat.friend.add", Online(() => AskForFriendship(id)));
        return menu.Offer(isBlocked ? "chat.friend.unblock" : "chat.friend.forbid", Online(() => chat.BlockFriend(player, !isBlocked)));
    }

    private static void AskForFriendship(long id)
    {
        ChatManager.instance.AddFriend(id);
        Toast.Say("chat.friend.haverequest");
    }

    /// <summary>
    /// Wraps a request so that the connection is checked at the click, not when the menu is built.
    /// </summary>
    private static Action Online(Action request) => () =>
    {
        if (!ChatManager.instance.CheckOffline()) request();
    };
}
