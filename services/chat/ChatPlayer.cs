using System.Collections.Generic;
using Ashgrove.Protocol.Structure;

namespace Cinderhold.Services.Chat;

/// <summary>What the chat knows of a player, whether he is there or not.</summary>
internal sealed class ChatPlayer(long id)
{
    public long Id => id;
    public string Name { get; set; } = "";
    public string Photo { get; set; } = "";
    public int Server { get; set; }
    public long Alliance { get; set; }
    public string AllianceTag { get; set; } = "";
    public string AvatarSkin { get; set; } = "";
    public string ChatSkin { get; set; } = "";
    public List<int> Weapons { get; set; } = [];

    public HashSet<long> Friends { get; } = [];
    /// <summary>Who asked to be friends.</summary>
    public HashSet<long> Asking { get; } = [];
    public HashSet<long> Blocked { get; } = [];
    public List<SendMessage2PlayerAllianceResp> Invitations { get; } = [];

    /// <summary>Where he can be reached; null while he is away.</summary>
    public ChatSession? Session { get; set; }

    public ChatPlayerInfo ToInfo(int relation) => new()
    {
        Id = id,
        Type = relation,
        Ico = [Photo],
        Name = Name,
        ServerId = Server,
        ServerName = Server.ToString(),
        AllianceTag = AllianceTag,
        IsOnline = Session != null,
        AvatarSkin = AvatarSkin,
        ChatSkin = ChatSkin,
        StrategicWeaponMetaId = Weapons,
    };

    public AddFriendsResp ToFriend() => new() { Uid = id, Name = Name, Ico = Photo };
}
