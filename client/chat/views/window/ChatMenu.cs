using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A small menu that shows the number of friend requests.</summary>
public class ChatMenu : ListeningComponent
{
    public Label lblMyFriend = null!, lblCreateGroup = null!;
    public RedPoint redPoint = null!;

    public bool IsShow => SceneObject.ActiveInHierarchy;

    protected override (string, Action<Message>)[] Listeners => [(MsgDef.MSG_FRIEND_APPEND, UpdateRedPoint)];

    public void Show()
    {
        this.SetShown(true);
        UpdateRedPoint(null);
    }

    public void Hide() => this.SetShown(false);

    public void UpdateRedPoint(Message? message) => redPoint.SetNumber(ChatManager.instance.NewFriendCount);

    private void OnCreated()
    {
        lblMyFriend.text = Language.GetContent("chat.menu.myfriend");
        lblCreateGroup.text = Language.GetContent("chat.menu.creategroup");
    }
}
