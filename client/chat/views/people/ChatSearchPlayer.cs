using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The window in which the player searches for others by name.</summary>
public class ChatSearchPlayer : BasePanel
{
    public BasePopup? basePopup;
    public Button btnSearch = null!;
    public InputField txtInput = null!;
    public KListView listView = null!;
    public SceneObject noChat = null!;
    public Label lblNoChat = null!;
    public ChatSearchItem itemTemplate = null!;

    private static ChatManager Manager => ChatManager.instance;

    public override void OnShow(object[]? pars)
    {
        if (basePopup != null) basePopup.InitPopup(Language.GetContent("chat.search.title"), CloseSelf, null);
        Manager.ClearSearchPlayers();
        UpdateUI();
    }

    public void UpdateUI()
    {
        noChat.SetActive(Manager.GetSearchPlayerCount < 1);
        listView.ResetPosition();
        listView.ReloadData();
    }

    public void OnSearchPlayer()
    {
        if (txtInput.value == "" || Manager.CheckOffline()) return;
        Manager.SearchFriends(txtInput.value);
        txtInput.value = "";
        btnSearch.AwaitAnswer(ProtoDef.CHAT_SEARCH_FRIEND);
    }

    public int GetTotalNum(KListView list) => Manager.GetSearchPlayerCount;

    public IListItem ItemForRowAtIndexPath(KListView list, int index)
    {
        var row = list.TakeRow(itemTemplate);
        row.SetData(Manager.searchPlayers![index]);
        return row;
    }

    public void RefreshUI(Message message) => UpdateUI();

    public void SearchResult(Message message)
    {
        UpdateUI();
        if (Manager.GetSearchPlayerCount < 1) ChatManager.Toast("chat.search.nobody");
    }

    protected override void OnActivated()
    {
        MessageDispatcher.AddListener(MsgDef.MSG_FRIEND_APPEND, RefreshUI, immediate: true);
        MessageDispatcher.AddListener(MsgDef.CHAT_SEARCH_RESULT, SearchResult, immediate: true);
    }

    protected override void OnDeactivated()
    {
        MessageDispatcher.RemoveListener(MsgDef.MSG_FRIEND_APPEND, RefreshUI, immediate: true);
        MessageDispatcher.RemoveListener(MsgDef.CHAT_SEARCH_RESULT, SearchResult, immediate: true);
    }

    private void OnCreated()
    {
        txtInput.defaultText = Language.GetContent("chat.search.default");
        listView.itemForRowAtIndexPath = ItemForRowAtIndexPath;
        listView.numOfRows = GetTotalNum;
        lblNoChat.text = Language.GetContent("chat.search.noresult");
        noChat.SetActive(false);
    }
}
