using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Loading older messages.
public partial class ChatNewView
{
    /// <summary>The row of the oldest message, if it is live.</summary>
    public IItemRenderer? GetLastChatItemRenderer() => chatTableList.GetItemRendererAt((chatTableList.data?.Count ?? 0) - 1);

    public void OnViewContentChanged()
    {
        if (GetLastChatItemRenderer() is { } oldest && chatTableList.IsInView(oldest.data)) OnClickLoadMoreHandler();
    }

    public void OnClickLoadMoreHandler()
    {
        var shown = typeid == ChatCache.Alliance && isOnlyShowHelp ? ChatAllianceShowType.OnlyHelp : ChatAllianceShowType.All;
        // Messages behind the tip count, too: the total includes them.
        int loaded = ChatCache.instance.GetChatListByType(typeid, shown).Count;
        if (typeid == NoChannel || loaded >= ChatCache.instance.GetCountByType(typeid, shown)) return;
        long askedBefore = Manager.GetChatTimeId(typeid);
        ShowLoadMoreChatIcon();
        if (IsPrivate) Manager.ReqPrivateChatListByType(typeid, ShowOlder);
        else Manager.ReqChatListByType((ChatType)typeid, channel => ShowOlder((long)channel));

        void ShowOlder(long channel)
        {
            if (!IsShowing(channel)) return;
            // What came meanwhile stays behind the tip.
            var all = ChatCache.instance.GetChatListByType(channel, shown);
            int newest = chatList.Count == 0 ? 0 : all.IndexOf(chatList[0]);
            chatList = newest > 0 ? all[newest..] : all;
            UpdateChatListTable(false);
            // A page may hold only messages that were pushed before; the older ones are on a later page then.
            if (all.Count == loaded && Manager.GetChatTimeId(channel) < askedBefore) OnClickLoadMoreHandler();
        }
    }

    public void ShowLoadMoreChatIcon()
    {
        if (_loadMoreChatIcon == null || _loadMoreChatIcon.ActiveSelf || GetLastChatItemRenderer() is not { } oldest) return;
        _loadMoreChatIcon.SetActive(true);
        Transform icon = _loadMoreChatIcon.Transform, list = chatTableList.Transform;
        icon.Position =
            list.TransformPoint(CalculateNextPosition(list.InverseTransformPoint(icon.Position), icon, oldest.viewObject!.Transform));
    }

    public void HideLoadMoreChatIcon()
    {
        if (_loadMoreChatIcon != null) _loadMoreChatIcon.SetActive(false);
    }

    /// <summary>Where an object lies in the list if it is laid, without a gap, as the row after a base row.</summary>
    public virtual Vector3 CalculateNextPosition(Vector3 origin, Transform target, Transform? baseRow)
    {
        var bounds = WidgetMath.CalculateRelativeWidgetBounds(target);
        return new Vector3(chatTableList.NextPosition(bounds, baseRow, chatTableList.direction, Vector2.Zero, isHorizontal: false),
            origin.Z);
    }
}
