using System.Collections.Generic;
using Ashgrove.Protocol.Structure;

namespace Cinderhold;

/// <summary>A row of a player list: another player, or with a negative id the header of the list.</summary>
public class ChatPlayerVO
{
    private const int HeaderHeight = 60, PlayerHeight = 90;

    public long id;
    public ChatPlayerType type;
    public List<string> icos = [];
    public int photo;
    public string name = "", serverName = "", allianceTag = "";
    public int serverId;
    public long power;
    public bool isOnline;
    public int skinGroupId;
    public string avatarFrame = "";

    /// <summary>Whether the row's group is open.</summary>
    public bool isExtend;
    public bool isSelect;

    public ChatPlayerVO()
    {
    }

    public ChatPlayerVO(ChatPlayerInfo info)
    {
        id = info.Id;
        type = (ChatPlayerType)info.Type;
        icos = info.Ico;
        name = ChatText.Name(info.Name);
        serverId = info.ServerId;
        serverName = info.ServerName;
        allianceTag = ChatText.Plain(info.AllianceTag);
        isOnline = info.IsOnline;
    }

    public bool isClickSelect { get; set; }
    public string photoName => icos[0];
    public string fullName => UiUtils.AddBrackets(allianceTag, name);
    public bool HasExpired => false;
    public string title => id < 0 ? ChatManager.instance.GetFriendTypeTitle(type, null) : "";

    internal string PhotoOrEmpty => icos.Count > 0 ? icos[0] : "";

    /// <summary>Copies the data that the server sends about a player, and keeps the display state of the row.</summary>
    public void Seed(ChatPlayerVO other)
    {
        id = other.id;
        type = other.type;
        icos = other.icos;
        name = other.name;
        power = 0;
        serverId = other.serverId;
        serverName = other.serverName;
        allianceTag = other.allianceTag;
        isOnline = other.isOnline;
    }

    public int GetHeight() => id < 0 ? HeaderHeight : isExtend ? PlayerHeight : 0;
}
