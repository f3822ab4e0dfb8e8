/*
 * Holds one player's data, with each single value in a Field that pairs it with a presence flag,
 * so that 0, false or an empty text can be told apart from a value that was not given. The two
 * lists have no flag and count as set once they hold an element. Properties, XSpecified and Isset
 * all read the same fields that Fields hands to the codec.
 */
using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>A player in a list of friends, search results or the like.</summary>
public class ChatPlayerInfo : ChatMessage
{
    private Field<int> _type, _serverId;
    private Field<long> _id;
    /// <summary>
    /// The texts are nullable here because a field that was never set holds no string; the
    /// properties turn that null into an empty string.
    /// </summary>
    private Field<string?> _name, _serverName, _allianceTag, _avatarSkin, _chatSkin;
    private Field<bool> _isOnline;

    public ChatPlayerInfo()
    {
    }

    public ChatPlayerInfo(long id, int type, List<string> ico, string name, int serverId, string serverName, string allianceTag, bool isOnline,
        string avatarSkin, string chatSkin, List<int> strategicWeaponMetaId)
    {
        // Assigning through the properties sends each single value through Field.Set, even a 0 or
        // false. To leave a value out, use the parameterless constructor and assign only the
        // others.
        Id = id;
        Type = type;
        Ico = ico;
        Name = name;
        ServerId = serverId;
        ServerName = serverName;
        AllianceTag = allianceTag;
        IsOnline = isOnline;
        AvatarSkin = avatarSkin;
        ChatSkin = chatSkin;
        StrategicWeaponMetaId = strategicWeaponMetaId;
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public long Id { get => _id.Value; set => _id.Set(value); }
    public bool IdSpecified => _id.IsSet;
    /// <summary>
    /// Only the flag is cleared here, so check IdSpecified before relying on Id.
    /// </summary>
    public void ResetId() => _id.IsSet = false;

    /// <summary>The relation between the two players, such as friend or blocked.</summary>
    public int Type { get => _type.Value; set => _type.Set(value); }
    public bool TypeSpecified => _type.IsSet;
    public void ResetType() => _type.IsSet = false;

    /// <summary>The player's photos. The first one is shown.</summary>
    public List<string> Ico { get; set; } = [];

    public string Name { get => _name.Value ?? ""; set => _name.Set(value); }
    public bool NameSpecified => _name.IsSet;
    public void ResetName() => _name.IsSet = false;

    public int ServerId { get => _serverId.Value; set => _serverId.Set(value); }
    public bool ServerIdSpecified => _serverId.IsSet;
    public void ResetServerId() => _serverId.IsSet = false;

    public string ServerName { get => _serverName.Value ?? ""; set => _serverName.Set(value); }
    public bool ServerNameSpecified => _serverName.IsSet;
    public void ResetServerName() => _serverName.IsSet = false;

    public string AllianceTag { get => _allianceTag.Value ?? ""; set => _allianceTag.Set(value); }
    public bool AllianceTagSpecified => _allianceTag.IsSet;
    public void ResetAllianceTag() => _allianceTag.IsSet = false;

    public bool IsOnline { get => _isOnline.Value; set => _isOnline.Set(value); }
    public bool IsOnlineSpecified => _isOnline.IsSet;
    /// <summary>
    /// Replaces the whole Field, so the value returns to false together with the flag.
    /// </summary>
    public void ResetIsOnline() => _isOnline = default;

    public string AvatarSkin { get => _avatarSkin.Value ?? ""; set => _avatarSkin.Set(value); }
    public bool AvatarSkinSpecified => _avatarSkin.IsSet;
    public void ResetAvatarSkin() => _avatarSkin.IsSet = false;

    public string ChatSkin { get => _chatSkin.Value ?? ""; set => _chatSkin.Set(value); }
    public bool ChatSkinSpecified => _chatSkin.IsSet;
    public void ResetChatSkin() => _chatSkin.IsSet = false;

    public List<int> StrategicWeaponMetaId { get; set; } = [];

    internal override void Fields(ref FieldCodec codec)
    {
        // The ref gives the codec the field itself, so it can store value and flag without the
        // property. The number identifies the field to the codec and must stay the same on both
        // ends of the connection.
        codec.Value(1, ref _id);
        codec.Value(2, ref _type);
        // The list is passed without ref, so the codec can add to it but cannot replace it; it has
        // to exist beforehand.
        codec.Texts(3, Ico);
        codec.Value(4, ref _name);
        codec.Value(5, ref _serverId);
        codec.Value(6, ref _serverName);
        codec.Value(7, ref _allianceTag);
        codec.Value(8, ref _isOnline);
        codec.Value(9, ref _avatarSkin);
        codec.Value(10, ref _chatSkin);
        codec.Packed(11, StrategicWeaponMetaId);
    }

    /// <summary>
    /// Keeps a reference to the message, not a copy of its flags, so later changes to the message
    /// show through.
    /// </summary>
    public readonly struct Isset(ChatPlayerInfo of)
    {
        public bool id => of.IdSpecified;
        public bool type => of.TypeSpecified;
        public bool ico => of.Ico.Count > 0;
        public bool name => of.NameSpecified;
        public bool serverId => of.ServerIdSpecified;
        public bool serverName => of.ServerNameSpecified;
        public bool allianceTag => of.AllianceTagSpecified;
        public bool isOnline => of.IsOnlineSpecified;
        public bool avatarSkin => of.AvatarSkinSpecified;
        public bool chatSkin => of.ChatSkinSpecified;
        public bool strategicWeaponMetaId => of.StrategicWeaponMetaId.Count > 0;
    }
}
