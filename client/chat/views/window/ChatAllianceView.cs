using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Lists the invitations of a player who has no alliance.</summary>
public class ChatAllianceView : ListeningComponent
{
    private const int ListWidth = 660, RoomAbove = 270;

    public KListView listView = null!;
    public Panel panel = null!;
    public BoxCollider boxCollider = null!;
    public ChatOtherNewItem itemTemplate = null!;
    private List<ChatVO> chatList = [];
    private float _fittedHeight;

    protected override (string, Action<Message>)[] Listeners => [(MsgDef.MSG_APPEND, _ => SetData())];

    public void SetData()
    {
        chatList = ChatManager.instance.GetChatListByType(ChatCache.Invitations, ChatAllianceShowType.All);
        FitScreen();
        listView.ReloadData();
    }

    public void UpdateChatHeight() => listView.ReloadData();

    public void OnAcceptHandler(ChatVO invitation)
    {
        ChatManager.instance.AcceptAlliance(invitation);
        ChatFacade.mainToHotEvent.SafeInvoke("JoinAlliance", invitation);
    }

    /// <summary>Does nothing, since an invitation is already in the player's language.</summary>
    public void ClickTransHandler(ChatVO invitation)
    {
    }

    private void OnCreated()
    {
        FitScreen();
        listView.numOfRows = _ => chatList.Count;
        listView.heightForRowAtIndexPath = (_, index) => itemTemplate.GetItemHeight(chatList[index]);
        listView.itemForRowAtIndexPath = (list, index) =>
        {
            var row = list.TakeRow(itemTemplate);
            row.SetData(chatList[index]);
            return row;
        };
    }

    private void OnFrame()
    {
        if (_fittedHeight == UiUtils.screenHeight) return;
        FitScreen();
        listView.ReloadData();
    }

    private void FitScreen()
    {
        _fittedHeight = UiUtils.screenHeight;
        float height = UiUtils.screenHeight - RoomAbove;
        boxCollider.Center = new Vector3(ListWidth / 2, -height / 2, 1);
        boxCollider.Size = new Vector3(ListWidth, height, 1);
        panel.ViewArea = new Vector4(ListWidth / 2, -height / 2, ListWidth, height);
        listView.PlaceAt(0, UiUtils.screenHeight / 2f - RoomAbove);
    }
}
