using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Opens the parts of the chat's interface: the bar and tab at the foot of the maps, the Herald's banner, and the chat's windows.
/// </summary>
public sealed class ChatScreens : GameScreen
{
    private readonly ChatBroadcastGroup _banner;

    private ChatScreens() : base("UI/Chat/ChatRoot", UIManager.instance!.popLayer!)
    {
        _banner = Part<ChatBroadcastGroup>("banner");
        ResourceFacade.instance.LoadTemplate("UI/Chat/ChatBar", false)!.Transform.SetParent(MapFoot.ChatBarPlace, false);
        MapFoot.Plug(FootTab.Chat, Open);
        Listen("MSG_BROADCAST_MESSAGE", _ => ShowBanner());
        Listen("ShowChatFriendOperation", player => ChatPlayerMenu.Open((ChatPlayerVO)player!));
        Listen("ShowPrivateChatFrame", player => PrivateChatScreen.Open((ChatPlayerVO)player!));
        Listen("ShowChatSearchPlayer", _ => Window.Open(() => new ChatSearchWindow()));
        Listen(States.Changed, _ => OnStateChanged());
    }

    private static bool IsOnAMap => States.Current is { Kind: StateKind.Town or StateKind.World or StateKind.Road };

    public static void Begin() => _ = new ChatScreens();

    /// <summary>Goes back in the chat window, or closes it. Returns false if it was not open.</summary>
    public static bool GoBack()
    {
        if (ChatFrame.instance is not { IsOpen: true } window) return false;
        var page = window.chatPanel.rightPage;
        if (page.btnBack.ActiveSelf) page.OnBack();
        else window.CloseUI();
        return true;
    }

    private static void Open()
    {
        if (ChatManager.instance.isConnect) ChatFrame.Open();
        else Toast.Say("10");
    }

    // News that arrives during a battle is shown on the next map.
    private void ShowBanner()
    {
        if (IsOnAMap) _banner.Show();
    }

    private void OnStateChanged()
    {
        MessageDispatcher.Send("MSG_OPENUI");
        if (IsOnAMap) _banner.Show();
        else _banner.Hide();
    }
}
