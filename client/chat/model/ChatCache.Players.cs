using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

// The player lists. All but the list of sent requests begin with a header row.
public partial class ChatCache
{
    /// <summary>The player who was removed last, so that his card can still be shown.</summary>
    public ChatPlayerVO? CacheDelectPlayData;

    private readonly SortedDictionary<ChatPlayerType, List<ChatPlayerVO>> playerCacheDic = [];

    public void AppendPlayerList(List<ChatPlayerVO> players)
    {
        foreach (var player in players)
        {
            if (!playerCacheDic.TryGetValue(player.type, out var list)) playerCacheDic[player.type] = list = [Header(player.type)];
            if (list.Find(known => known.id == player.id) is { } known) known.Seed(player);
            else list.Add(player);
        }
    }

    /// <summary>Removes players from each list on which these records no longer have them.</summary>
    public void KeepOnlyPlayers(List<ChatPlayerVO> players)
    {
        foreach (var (type, list) in playerCacheDic)
            list.RemoveAll(row => row.id > 0 && !players.Exists(player => player.id == row.id && player.type == type));
    }

    public void RemovePlayerListByType(ChatPlayerType type)
    {
        if (playerCacheDic.Remove(type, out var list)) list.Clear();
    }

    public void RemovePlayerByType(long uid, ChatPlayerType type) => ListOf(type).RemoveAll(player => player.id == uid);

    public List<ChatPlayerVO> GetChatPlayerListByType(ChatPlayerType type) => ListOf(type).FindAll(player => player.id > 0);

    /// <summary>Returns all lists except for that of the sent requests, with their header rows.</summary>
    public List<ChatPlayerVO> GetChatPlayerList() =>
        [.. playerCacheDic.Where(list => list.Key != ChatPlayerType.REQUEST_FRIEND).SelectMany(list => list.Value)];

    public ChatPlayerVO? GetChatPlayerById(long uid) =>
        playerCacheDic.Values.SelectMany(list => list).FirstOrDefault(player => player.id == uid);

    public bool IsFriendRelation(long uid, ChatPlayerType type) => ListOf(type).Exists(player => player.id == uid);

    private static ChatPlayerVO Header(ChatPlayerType type) => new() { id = -1, type = type };

    private List<ChatPlayerVO> ListOf(ChatPlayerType type) => playerCacheDic.GetValueOrDefault(type) ?? [];

    private void InitPlayerLists()
    {
        playerCacheDic.Clear();
        for (var type = ChatPlayerType.NEW_FRIEND; type <= ChatPlayerType.BLACK_FRIEND; type++) playerCacheDic[type] = [Header(type)];
        playerCacheDic[ChatPlayerType.REQUEST_FRIEND] = [];
    }
}
