using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Base class of the chat window and the window of a private conversation. It shows a waiting indicator until the chat is
/// connected, and the menu of a message's sender.
/// </summary>
public abstract class ChatPanelBase : ListeningComponent
{
    private const int MaskAbovePanel = 15;

    /// <summary>The object that carries the waiting indicator.</summary>
    public SceneObject net = null!;
    public Panel panel = null!;

    protected static ChatManager Manager => ChatManager.instance;

    protected override (string, Action<Message>)[] Listeners =>
    [
        (MsgDef.MSG_APPEND, OnRecvChatList), (MsgDef.MSG_FRIEND_APPEND, OnRecvPlayerTypeList),
        (MsgDef.MSG_USERGENERAL_UPDATE, OnRecvChatTypeList),
        (MsgDef.CHAT_CONNECT_ERROR, OnChatNetError), (MsgDef.CHAT_CONNECT_SUCCESS, OnChatConnectOK),
        (MsgDef.MSG_ON_CHAT_LOGIN_SUCCESS, OnChatLoginSuccess),
    ];

    public abstract void UpdateChatTab();

    public void ShowMask() => ChatWidgets.ShowIndicator(ChatSocket.CHAT_KEY, net, panel.depth + MaskAbovePanel);

    public void HideMask() => Indicator.Instance.Hide(ChatSocket.CHAT_KEY);

    public void onClickUserInfo(ChatVO vo) =>
        ApplicationFacade.instance.SendNotification("ShowChatFriendOperation", ChatNewFriendView.GenerateData(vo));

    protected abstract void OnRecvChatList(Message message);

    protected abstract void OnRecvPlayerTypeList(Message message);

    protected void UpdateMask()
    {
        if (Manager.isConnectChatServer) HideMask();
        else ShowMask();
    }

    private void OnRecvChatTypeList(Message message)
    {
        if (Manager.isConnect) UpdateChatTab();
    }

    private void OnChatNetError(Message message) => ShowMask();

    private void OnChatConnectOK(Message message)
    {
        if (Manager.isConnect) HideMask();
    }

    private void OnChatLoginSuccess(Message message) => OnChatConnectOK(message);
}
