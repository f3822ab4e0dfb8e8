using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The content of the chat window's page. PRIVATE_TYPE is the list of conversations; the last two are a player's card.</summary>
public enum ChatTitleState { WORLD_CHAT, ALLIANCE_CHAT, PRIVATE_TYPE, PRIVATE_CHAT, PRIVATE_SETTING, PRIVATE_USER_INFO }

/// <summary>The title of the chat window. It keeps the page's state; its own buttons and events do nothing.</summary>
public class ChatNewTitle : Component
{
    [NotAuthored] public Action? OpenFriendListHandler, OnClickReturnHandler, OnClickSettingsHandler;
    [NotAuthored] public ChatTitleState state;
    public SceneObject? titleGroup, privateChat, btnShowFriends, btnShowPrivate, btnShowSettings;
    public Label lblTitle = null!;
    public Label? lblPrivateTitle;
    public RedPoint? redPoint;

    public bool IsBtnShow => btnShowFriends != null && btnShowFriends.Transform.LocalScale.X == -1;

    public void SetData(ChatTitleState state, ChatTypeVO? vo) => this.state = state;

    public void SetBtnShow(bool isShow)
    {
    }

    public void OnClickShowFriends()
    {
    }

    public void OnClickShowPrivate()
    {
    }

    public void OnClickShowSettings()
    {
    }
}
