using System;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The content of the chat window: three tabs with their unread marks, and the page of the selected one.</summary>
public class ChatNewPanel : ChatPanelBase
{
    private const int None = -1, WorldTab = 0, AllianceTab = 1, PrivateTab = 2;

    public ChatTab chatTab = null!;
    public ChatRightNewPage rightPage = null!;
    private int currentTab = None;
    private ChatTabVo? tabVO;

    private ChatType CurrentType => (ChatType)(currentTab + 1);

    /// <param name="pars">Nothing for the bar's channel; a chat type; or a player's id, name and icon for the private tab.</param>
    public void Show(params object?[]? pars)
    {
        UpdateMask();
        chatTab.SetShown(true);
        rightPage.Layout();
        rightPage.chatView.bottomView.HideChatEmoji();
        tabVO = pars switch
        {
            null or [] => new ChatTabVo { type = Manager.CurrentChatBarType },
            [var type] => new ChatTabVo { type = (ChatType)Convert.ToInt32(type, CultureInfo.InvariantCulture) },
            _ => new ChatTabVo { type = ChatType.PERSONAL, pars = pars },
        };
        SelectChatTab(tabVO);
        UpdateChatTab();
    }

    public void Hide()
    {
        Manager.CurrentTypeId = 0;
        currentTab = None;
        chatTab.ResetTab();
        rightPage.chatView.ClearChatTypeId();
    }

    public void SelectChatTab(ChatTabVo tab)
    {
        if (tab.type is >= ChatType.WORLD and <= ChatType.PERSONAL) chatTab.SetTab((int)tab.type - 1);
    }

    public void ClickChatype(int tabIndex)
    {
        if (tabIndex == currentTab) return;
        rightPage.chatView.bottomView.HideChatEmoji();
        currentTab = tabIndex;
        if (tabIndex is >= WorldTab and <= PrivateTab)
        {
            Manager.CurrentTypeId = (long)CurrentType;
            if (tabIndex == PrivateTab) rightPage.chatView.ClearChatTypeId();
            else Manager.CurrentChatBarType = CurrentType;
            rightPage.SetTitle((ChatTitleState)tabIndex);
            rightPage.SetChatView(CurrentType, true, false);
        }
        UpdateChatTab();
        MessageDispatcher.Send(MsgDef.CHAT_TYPE_CHANGE);
    }

    /// <summary>Marks the selected tab as read, and shows the number of new messages on the others.</summary>
    public override void UpdateChatTab()
    {
        bool hasAlliance = ChatPlayerData.Local.HasAlliance;
        if (currentTab == WorldTab) Manager.ReadChatType(ChatCache.World, true);
        else if (currentTab == AllianceTab) Manager.ReadChatType(hasAlliance ? ChatCache.Alliance : ChatCache.Invitations, true);
        else if (currentTab == PrivateTab) Manager.ReadPrivateChats();

        Mark(WorldTab, Manager.HaveNewChatByTypeId(ChatCache.World), 0);
        Mark(AllianceTab, hasAlliance && Manager.HaveNewChatByTypeId(ChatCache.Alliance), Manager.OpenInvitationCount);
        Mark(PrivateTab, Manager.GetPrivateChatTypeList().Exists(talk => Manager.HaveNewChatByTypeId(talk.typeid)), Manager.PrivateNewsCount);
    }

    public void SendMessageHandler(ChatPlayerVO vo) => rightPage.SendMessageHandler(vo);

    protected override void OnRecvChatList(Message message)
    {
        UpdateChatTab();
        rightPage.SetChatView(CurrentType, true, true);
    }

    protected override void OnRecvPlayerTypeList(Message message)
    {
        if (!Manager.isConnect) return;
        UpdateChatTab();
        rightPage.UpdateChatFriendsList();
        rightPage.SetChatView(CurrentType, true, true);
    }

    // A number covers the red point below it.
    private void Mark(int tab, bool hasNew, int waiting)
    {
        chatTab.SetRedNumber(tab, tab == currentTab ? 0 : waiting);
        chatTab.SetRedPoint(tab, tab != currentTab && hasNew);
    }

    private void OnCreated()
    {
        InitTab();
        rightPage.Layout();
        rightPage.chatView.onClickUserInfo += onClickUserInfo;
    }

    private void InitTab() => chatTab.InitTab(
        [
            new() { Text = Language.GetContent("chat.type.world.name"), Icon = "ico_chat_world" },
            new() { Text = Language.GetContent("chat.type.alliance.name"), Icon = "icon_tab_alliance_main_1" },
            new() { Text = Language.GetContent("chat.type.personal.name"), Icon = "icon_tab_alliance_log_1" },
        ],
        WorldTab, ClickChatype);
}
