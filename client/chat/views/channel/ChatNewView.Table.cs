namespace Cinderhold;

// Shows the messages as rows of a table view. The last row loads more messages or is empty.
public partial class ChatNewView
{
    private const float MoreRowHeight = 50, BlankRowHeight = 30, FillerHeight = 160, SpinnerX = 328;

    public ChatNewItem? otherItemTemplate, selfItemTemplate;
    public ChatBlankItem? blankItemTemplate;
    public KListViewItemMoreLoading? itemMoreTemplate;

    private bool HasMore => chatList.Count < ChatCache.instance.GetCountByType(typeid, ChatAllianceShowType.Nomal);

    public int GetTotalNum(KListView listView) => chatList.Count + 1;

    public float GetHeight(KListView listView, int index)
    {
        if (index < chatList.Count) return TemplateFor(chatList[index]).GetItemHeight(chatList[index]);
        return index > chatList.Count ? FillerHeight : HasMore ? MoreRowHeight : BlankRowHeight;
    }

    public IListItem ItemForRowAtIndexPath(KListView listView, int index)
    {
        if (index < chatList.Count)
        {
            var row =
                listView.TakeRow(TemplateFor(chatList[index]), made => made.OnClickUserInfoHandler += vo => onClickUserInfo?.Invoke(vo));
            row.SetData(chatList[index]);
            return row;
        }
        if (index > chatList.Count || !HasMore) return listView.TakeRow(blankItemTemplate!);
        var more = listView.TakeRow(itemMoreTemplate!, made =>
        {
            made.SetLoadingPositionX(SpinnerX);
            made.panel = listView.dragPanel!.panel;
            made.clickItemHandler += OnClickLoadMoreHandler;
        });
        more.state = KListViewItemMoreLoading.State.Normal;
        return more;
    }

    private ChatNewItem TemplateFor(ChatVO message) => message.IsSelf ? selfItemTemplate! : otherItemTemplate!;
}
