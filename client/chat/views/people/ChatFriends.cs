using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The player's contacts in groups that can be closed, with a filter by name.</summary>
public class ChatFriends : ListeningComponent
{
    public KListView listView = null!;
    public BoxCollider? boxCollider;
    public Panel? listViewPanel, panel;
    public ChatFriendTypeItem itemTypeTemplate = null!;
    public ChatFriendItem itemTemplate = null!;
    public SceneObject chatGroup = null!;
    public SceneObject? chatBottom;
    public InputField txtInput = null!;
    public Button btnSearch = null!;
    public Label lblSearch = null!;
    private List<ChatPlayerVO> chatPlayerList = [];
    private bool isOpen;
    private string? userName;

    public event Action<ChatPlayerVO>? OnClickItemHandler;

    // The answer contains the online state of the players, and no other message follows it.
    protected override (string, Action<Message>)[] Listeners =>
        [(ChatManager.FromChat(ProtoDef.CHAT_GET_FRIENDS_LIST), _ => UpdateChatFriendsList())];

    /// <summary>Shows the list with all groups open and without a filter.</summary>
    public void Open()
    {
        if (isOpen) return;
        isOpen = true;
        this.SetShown(true);
        SceneObject.UpdateAllAnchors();
        userName = txtInput.value = "";
        foreach (var row in ChatManager.instance.GetChatPlayerList(null)) row.isExtend = true;
    }

    public void Close(bool instant)
    {
        if (!isOpen) return;
        (userName, isOpen) = (null, false);
        this.SetShown(false);
    }

    public void UpdateChatFriendsList()
    {
        chatPlayerList = ChatManager.instance.GetChatPlayerList(userName);
        // A player who has just been added to a group gets the group's open or closed state.
        bool isGroupOpen = false;
        foreach (var row in chatPlayerList)
        {
            bool isHeader = row.id < 0;
            if (isHeader) isGroupOpen = row.isExtend;
            else row.isExtend = isGroupOpen;
        }
        if (isOpen) listView.ReloadData();
    }

    public void OnSearchFriendList()
    {
        userName = txtInput.value;
        UpdateChatFriendsList();
    }

    public void OnSearchPlayer()
    {
    }

    public int GetTotalNum(KListView list) => chatPlayerList.Count;

    public float GetHeight(KListView list, int index) => chatPlayerList[index].GetHeight();

    public IListItem ItemForRowAtIndexPath(KListView list, int index)
    {
        var record = chatPlayerList[index];
        if (record.id < 0)
        {
            var header = list.TakeRow(itemTypeTemplate, made => made.extendHander += OnExtendHandler);
            header.SetData(record, userName);
            return header;
        }
        var row = list.TakeRow(itemTemplate, made => made.OnClickItemHandler += OnClickItem);
        row.SetData(record);
        return row;
    }

    public void OnExtendHandler(ChatPlayerVO vo)
    {
        foreach (var row in chatPlayerList)
        {
            if (row.type == vo.type) row.isExtend = vo.isExtend;
            row.isSelect = row.type == vo.type && row.id < 0;
        }
        listView.ReloadData();
    }

    public void OnClickItem(ChatPlayerVO vo)
    {
        foreach (var row in chatPlayerList) row.isClickSelect = row == vo;
        listView.ReloadData();
        OnClickItemHandler?.Invoke(vo);
    }

    private void OnCreated()
    {
        listView.heightForRowAtIndexPath = GetHeight;
        listView.itemForRowAtIndexPath = ItemForRowAtIndexPath;
        listView.numOfRows = GetTotalNum;
        chatGroup.SetActive(true);
        txtInput.defaultText = Language.GetContent("chat.search.friend");
        lblSearch.text = Language.GetContent("chat.add.friend");
        isOpen = true;
    }
}
