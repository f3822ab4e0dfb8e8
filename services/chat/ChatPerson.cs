using Ashgrove.Protocol.Structure;
using Cinderhold.Services.Storage;

namespace Cinderhold.Services.Chat;

/// <summary>A player or story figure, with data from the services. What a client sends about its own player is not used.</summary>
internal sealed record ChatPerson(long Id, string Name, string Head, long Alliance)
{
    public string Tag => Alliance == WallWatch.Id ? WallWatch.Tag : "";

    /// <exception cref="ChatRefusal">No player or figure has this id.</exception>
    public static ChatPerson Of(Transaction db, long id) =>
        System.Array.Find(Townsfolk.All, figure => figure.Id == id)
        ?? db.Row(
            $"SELECT name, head, coalesce(alliance, 0) FROM players LEFT JOIN chat_members ON player = id WHERE id = {id}",
            row => new ChatPerson(id, row.GetString(0), row.GetString(1), row.GetInt64(2)))
        ?? throw new ChatRefusal(ChatStatus.NoSuchPlayer);

    /// <summary>Creates a message from this person, without text and time.</summary>
    public ChatInfo Speaks(ChatType type) => new()
    {
        Type = (int)type,
        FromUid = Id,
        FromName = Name,
        FromIco = Head,
        FromAllianceId = Alliance,
        FromAllianceTag = Tag,
        Source = PlayerText.Source(),
    };

    /// <summary>Creates a private message from this person, without text and time.</summary>
    public ChatInfo SpeaksTo(ChatPerson other)
    {
        var info = Speaks(ChatType.PERSONAL);
        info.Type = (int)other.Id;
        info.ToUid = other.Id;
        info.ToName = other.Name;
        info.ToIco = other.Head;
        (info.ToAllianceId, info.ToAllianceIdTag) = (other.Alliance, other.Tag);
        return info;
    }

    public ChatPlayerInfo ToInfo(ChatPlayerType relation, bool isOnline) =>
        new() { Id = Id, Type = (int)relation, Ico = [Head], Name = Name, AllianceTag = Tag, IsOnline = isOnline };

    public AddFriendsResp ToFriend() => new() { Uid = Id, Name = Name, Ico = Head };
}
