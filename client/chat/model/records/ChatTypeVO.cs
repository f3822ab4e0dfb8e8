using System.Linq;

namespace Cinderhold;

/// <summary>An entry of the channel list. The user is the partner of a private talk.</summary>
public class ChatTypeVO
{
    public ChatType type;
    public long typeid;
    public string userName = "", allianceTag = "";
    public string userIco = "", userAvatarFrame = "";
    public bool isSelect, isOnLine;
    public int skinGroupId;
    private ChatVO? _lastChat;

    public ChatVO? lastChat
    {
        get => _lastChat;
        set => _lastChat = value?.type == ChatType.PERSONAL
            ? ChatManager.instance.GetChatListByType(value.typeid, ChatAllianceShowType.All).FirstOrDefault()
            : value;
    }

    public string typeTitle => type switch
    {
        ChatType.WORLD => Language.GetContent("chat.type.world.name"),
        ChatType.ALLIANCE =>
            Language.GetContent(ChatPlayerData.Local.HasAlliance ? "chat.type.alliance.name" : "chat.type.invitealliance.name"),
        _ => UiUtils.AddBrackets(PartnerName.Tag, PartnerName.Name),
    };

    public string lastMessageSummary =>
        LacksAlliance ? Language.GetContent("chat.tip.invitealliance") : _lastChat?.messageSummary ?? Language.GetContent("chat.tip.empty");

    public string lastMesageTime => LacksAlliance ? "" : _lastChat?.mesageTime ?? "";

    /// <summary>The name of the other player of a private talk, and the tag of his alliance.</summary>
    internal (string Tag, string Name) PartnerName
    {
        get
        {
            var (tag, name) = _lastChat == null ? (allianceTag, userName)
                : _lastChat.from_id == typeid ? (_lastChat.from_alliancetag, _lastChat.from_name)
                : (_lastChat.to_alliancetag, _lastChat.to_name);
            // A message keeps the names of its time, but a friend may have changed his since.
            var friends = ChatManager.instance.GetChatPlayerListByType(ChatPlayerType.MY_FRIEND);
            return (tag, friends.Find(friend => friend.id == typeid)?.name ?? name);
        }
    }

    private bool LacksAlliance =>
        type == ChatType.ALLIANCE && !ChatPlayerData.Local.HasAlliance && _lastChat?.isAllianceInviteMessage != true;

    /// <summary>Returns the other player of this conversation: his record in the player lists, or a new one.</summary>
    internal ChatPlayerVO Partner() =>
        ChatManager.instance.GetChatPlayerList(null).Find(player => player.id == typeid)
        ?? new ChatPlayerVO { id = typeid, name = userName, icos = [userIco], skinGroupId = skinGroupId, avatarFrame = userAvatarFrame };
}
