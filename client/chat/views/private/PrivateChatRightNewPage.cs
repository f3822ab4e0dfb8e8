using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The page of the window of a private talk.</summary>
public class PrivateChatRightNewPage : Component
{
    public ChatNewView chatView = null!;
    public SceneObject? noChat;
    public Label? lblNoChat;

    public void SetChatView()
    {
        if (noChat != null) noChat.SetActive(false);
        chatView.SetShown(true);
        long channel = ChatManager.instance.CurrentTypeId;
        chatView.SetData(ChatManager.instance.GetChatListByType(channel, ChatAllianceShowType.All), channel, false);
    }

    public void SendMessageHandler(ChatPlayerVO playerVO)
    {
        ChatManager.instance.AppendTempPersonalChatType(playerVO);
        SetChatView();
    }

    public void ClickPlayerItem(ChatPlayerVO vo) => SetChatView();

    public void ClickUserInfoHandler(ChatTypeVO vo) => SendMessageHandler(vo.Partner());
}
