using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The bar at the bottom of the maps, with the latest world and alliance messages on two pages. A click opens the chat.
/// </summary>
public class ChatBar : ListeningComponent
{
    public const string ICO_WORLD = "world", ICO_ALLIANCE = "alliance";

    private const int MaskDepth = 170;

    public SpriteWidget icoWorld = null!, icoAlliance = null!, icoChatType = null!;
    public KListView listView = null!;
    public ChatBarItem itemTemplate = null!;
    public SceneObject redPoint = null!;
    private readonly Dictionary<ChatType, List<ChatVO>> chatBarDic = [];
    private ChatType currentType = ChatType.WORLD;

    protected override (string, Action<Message>)[] Listeners =>
    [
        (MsgDef.MSG_APPEND, OnMsgApppend), (MsgDef.CHAT_READ_SUCCESS, OnMsgApppend), (MsgDef.CHAT_TYPE_CHANGE, OnChatTypeChange),
        (MsgDef.MSG_ALLIANCE_ALLIANCE_ID_UPDATE, OnUserInfoUpdate), (MsgDef.CHAT_CONNECT_ERROR, OnChatNetError),
        (MsgDef.CHAT_CONNECT_SUCCESS, OnChatConnectOK), (MsgDef.MSG_ON_CHAT_LOGIN_SUCCESS, OnChatLoginSuccess),
    ];

    private static ChatManager Manager => ChatManager.instance;

    public void Show()
    {
        if (!Manager.isConnect)
        {
            ShowMask();
            return;
        }
        UpdateUI();
        listView.ReloadData();
        OnChatTypeChange(null);
        redPoint.SetActive(Manager.HasNewPrivateChat);
    }

    public void ShowMask() => ChatWidgets.ShowIndicator(ChatSocket.CHAT_BAR, listView.SceneObject, MaskDepth);

    public void HideMask() => Indicator.Instance.Hide(ChatSocket.CHAT_BAR);

    public void OnOpenChat()
    {
        if (Manager.isConnect) ChatFrame.Open();
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        // Messages may have arrived while the bar was hidden.
        CallLater(nameof(Show), 0);
    }

    private static ChatType TypeOfPage(int page) => page == 0 ? ChatType.WORLD : ChatType.ALLIANCE;

    private void OnCreated()
    {
        listView.itemForRowAtIndexPath = (list, page) =>
        {
            var row = list.TakeRow(itemTemplate);
            row.SetData(chatBarDic[TypeOfPage(page)], TypeOfPage(page));
            return row;
        };
        listView.numOfRows = _ => chatBarDic.Count;
        listView.onListViewDragFinished = OnDragFinished;
        chatBarDic[ChatType.WORLD] = [new(), new(), new()];
        chatBarDic[ChatType.ALLIANCE] = [new(), new(), new()];
    }

    private void UpdateUI()
    {
        foreach (var type in new[] { ChatType.WORLD, ChatType.ALLIANCE })
        {
            // A call to join an alliance is no news for its members.
            var messages = Manager.GetChatListByType((long)type, ChatAllianceShowType.All)
                .Where(message => !ChatPlayerData.Local.HasAlliance || !message.IsAllianceSuperInvitation).Take(3).ToList();
            if (messages.Count > 2) messages.Reverse();
            chatBarDic[type] = messages;
        }
    }

    private void OnDragFinished()
    {
        var shown = TypeOfPage(listView.FocusedItemIndex);
        if (shown == currentType) return;
        Manager.CurrentChatBarType = shown;
        SwitchIcons(shown);
    }

    private void SwitchIcons(ChatType type)
    {
        currentType = type;
        icoWorld.SetShown(type == ChatType.WORLD);
        icoAlliance.SetShown(type != ChatType.WORLD);
        icoChatType.spriteName = type == ChatType.WORLD ? ICO_WORLD : ICO_ALLIANCE;
    }

    private void OnChatTypeChange(Message? message)
    {
        SwitchIcons(Manager.CurrentChatBarType);
        if (currentType == ChatType.ALLIANCE) listView.Focus(1, 0, true, true);
        else if (currentType == ChatType.WORLD) listView.Focus(0, 0, true, message != null);
    }

    private void OnMsgApppend(Message message) => Show();

    private void OnUserInfoUpdate(Message message)
    {
        if (Manager.isConnect) Show();
    }

    private void OnChatNetError(Message message) => ShowMask();

    private void OnChatConnectOK(Message message)
    {
        if (!Manager.isConnect) return;
        HideMask();
        Show();
    }

    private void OnChatLoginSuccess(Message message) => OnChatConnectOK(message);
}
