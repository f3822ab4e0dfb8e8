using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A title bar with a menu button, back buttons, and the number of friend requests.</summary>
public class ChatTitle : ListeningComponent
{
    public Button btnChatMenu = null!, btnLeftBack = null!, btnAddFriend = null!, btnRightBack = null!, btnGroupSettings = null!;
    public Label lblLeftTitle = null!, lblChatTitle = null!;
    public RedPoint redPoint = null!;

    protected override (string, Action<Message>)[] Listeners => [(MsgDef.MSG_FRIEND_APPEND, UpdateUI)];

    public void Init() => redPoint.SetNumber(ChatManager.instance.NewFriendCount);

    public void UpdateUI(Message? message) => Init();

    public void UpdateChatTitle(ChatTypeVO chat) => lblChatTitle.text = ChatManager.instance.GetChatTitle(chat);

    public void SwitchFriendsType() => ShowFriendButtons(true);

    public void SwtichTypeInfo() => ShowFriendButtons(false);

    public void ShowRightBack() => btnRightBack.SetShown(true);

    public void HideRightBack() => btnRightBack.SetShown(false);

    public void OnLeftBack()
    {
    }

    public void OnShowChatGroupSetting()
    {
    }

    private void ShowFriendButtons(bool isShown)
    {
        btnChatMenu.SetShown(!isShown);
        btnLeftBack.SetShown(isShown);
        btnAddFriend.SetShown(isShown);
    }

    private void OnCreated()
    {
        SwtichTypeInfo();
        HideRightBack();
        lblLeftTitle.SetShown(true);
        lblLeftTitle.text = Language.GetContent("chat.type.title");
        lblChatTitle.SetShown(true);
        btnGroupSettings.SetShown(false);
    }
}
