/*
 * Carries the player's identity, alliance, looks and reading position to the chat server, and
 * serves several requests that differ in which values are filled in and what they mean. Single
 * values sit in Fields with a set flag, which the properties, the Specified and Reset members and
 * isset share. The weapon list has no flag and counts as set when it isn't empty. Fields gives
 * everything to the codec under the numbers 1 to 18, so all the requests have one format.
 */
using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>
/// Logs in to the chat. The same message requests the history, friends and invitations, and clears a private conversation.
/// </summary>
public class ChatLoginReq : ChatMessage
{
    private Field<int> _serverId, _world;
    /// <summary>
    /// _allianceId and _alliance are different things: the first is the alliance's id, the second
    /// the time of the last message read.
    /// </summary>
    private Field<long> _uid, _allianceId, _alliance, _fromUid, _avatarSkinEndTime, _chatSkinEndTime;
    private Field<string?> _name, _ico, _serverName, _allianceTag, _pftoken, _version, _ptUserId, _avatarSkin, _chatSkin;

    public ChatLoginReq()
    {
    }

    /// <summary>
    /// The parameters follow the field numbers 1 to 18. Mind allianceId and alliance, which are
    /// both long and stand close together, and the run of five texts from name to pftoken.
    /// </summary>
    public ChatLoginReq(long uid, int serverId, long allianceId, int world, long alliance, string name, string ico, string serverName,
        string allianceTag, string pftoken, long fromUid, string version, string ptUserId, string avatarSkin, long avatarSkinEndTime, string chatSkin,
        long chatSkinEndTime, List<int> strategicWeaponMetaId)
    {
        // Every value is assigned through its property, so Set is called for all of them, even for
        // 0 or null. A request that should leave some unset has to start from the empty
        // constructor.
        Uid = uid;
        ServerId = serverId;
        AllianceId = allianceId;
        World = world;
        Alliance = alliance;
        Name = name;
        Ico = ico;
        ServerName = serverName;
        AllianceTag = allianceTag;
        Pftoken = pftoken;
        FromUid = fromUid;
        Version = version;
        PtUserId = ptUserId;
        AvatarSkin = avatarSkin;
        AvatarSkinEndTime = avatarSkinEndTime;
        ChatSkin = chatSkin;
        ChatSkinEndTime = chatSkinEndTime;
        // Keeps the caller's list itself; null would make isset throw, so pass an empty list when
        // there are no weapons.
        StrategicWeaponMetaId = strategicWeaponMetaId;
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    /// <summary>The player's user id; for a private conversation that of the other player.</summary>
    public long Uid { get => _uid.Value; set => _uid.Set(value); }
    /// <summary>
    /// The meaning of Uid depends on the request. Player 7 logs in with Uid 7, but for his
    /// conversation with player 9 he sends Uid 9 and FromUid 7.
    /// </summary>
    public bool UidSpecified => _uid.IsSet;
    public void ResetUid() => _uid.IsSet = false;

    public int ServerId { get => _serverId.Value; set => _serverId.Set(value); }
    public bool ServerIdSpecified => _serverId.IsSet;
    public void ResetServerId() => _serverId.IsSet = false;

    public long AllianceId { get => _allianceId.Value; set => _allianceId.Set(value); }
    public bool AllianceIdSpecified => _allianceId.IsSet;
    public void ResetAllianceId() => _allianceId.IsSet = false;

    /// <summary>The time of the last world message that the player has read.</summary>
    public int World { get => _world.Value; set => _world.Set(value); }
    /// <summary>
    /// World is an int, while Alliance and ChatInfo.Time are long, so a message's time needs an
    /// explicit cast to go in there and has to be at most 2147483647.
    /// </summary>
    public bool WorldSpecified => _world.IsSet;
    public void ResetWorld() => _world.IsSet = false;

    /// <summary>The time of the last alliance or private message that the player has read.</summary>
    public long Alliance { get => _alliance.Value; set => _alliance.Set(value); }
    /// <summary>
    /// Alliance covers two kinds of conversation, so the caller must take the time from the one
    /// that the request is about.
    /// </summary>
    public bool AllianceSpecified => _alliance.IsSet;
    public void ResetAlliance() => _alliance.IsSet = false;

    /// <summary>
    /// Null reads as an empty string, here and in the other texts of the request; the Specified
    /// property tells a missing text from an empty one.
    /// </summary>
    public string Name { get => _name.Value ?? ""; set => _name.Set(value); }
    public bool NameSpecified => _name.IsSet;
    public void ResetName() => _name.IsSet = false;

    public string Ico { get => _ico.Value ?? ""; set => _ico.Set(value); }
    public bool IcoSpecified => _ico.IsSet;
    public void ResetIco() => _ico.IsSet = false;

    public string ServerName { get => _serverName.Value ?? ""; set => _serverName.Set(value); }
    public bool ServerNameSpecified => _serverName.IsSet;
    public void ResetServerName() => _serverName.IsSet = false;

    public string AllianceTag { get => _allianceTag.Value ?? ""; set => _allianceTag.Set(value); }
    public bool AllianceTagSpecified => _allianceTag.IsSet;
    public void ResetAllianceTag() => _allianceTag.IsSet = false;

    public string Pftoken { get => _pftoken.Value ?? ""; set => _pftoken.Set(value); }
    public bool PftokenSpecified => _pftoken.IsSet;
    public void ResetPftoken() => _pftoken.IsSet = false;

    /// <summary>The player's own user id, for a private conversation.</summary>
    public long FromUid { get => _fromUid.Value; set => _fromUid.Set(value); }
    /// <summary>
    /// Shows whether the player's own id was given next to the other player's in Uid.
    /// </summary>
    public bool FromUidSpecified => _fromUid.IsSet;
    public void ResetFromUid() => _fromUid.IsSet = false;

    public string Version { get => _version.Value ?? ""; set => _version.Set(value); }
    public bool VersionSpecified => _version.IsSet;
    public void ResetVersion() => _version.IsSet = false;

    public string PtUserId { get => _ptUserId.Value ?? ""; set => _ptUserId.Set(value); }
    public bool PtUserIdSpecified => _ptUserId.IsSet;
    public void ResetPtUserId() => _ptUserId.IsSet = false;

    public string AvatarSkin { get => _avatarSkin.Value ?? ""; set => _avatarSkin.Set(value); }
    public bool AvatarSkinSpecified => _avatarSkin.IsSet;
    /// <summary>
    /// Leaves AvatarSkinEndTime as it is, since nothing ties the two together; reset both to drop
    /// the skin with its end time. The same goes for ChatSkin and ChatSkinEndTime.
    /// </summary>
    public void ResetAvatarSkin() => _avatarSkin.IsSet = false;

    public long AvatarSkinEndTime { get => _avatarSkinEndTime.Value; set => _avatarSkinEndTime.Set(value); }
    public bool AvatarSkinEndTimeSpecified => _avatarSkinEndTime.IsSet;
    public void ResetAvatarSkinEndTime() => _avatarSkinEndTime.IsSet = false;

    public string ChatSkin { get => _chatSkin.Value ?? ""; set => _chatSkin.Set(value); }
    public bool ChatSkinSpecified => _chatSkin.IsSet;
    public void ResetChatSkin() => _chatSkin.IsSet = false;

    public long ChatSkinEndTime { get => _chatSkinEndTime.Value; set => _chatSkinEndTime.Set(value); }
    public bool ChatSkinEndTimeSpecified => _chatSkinEndTime.IsSet;
    public void ResetChatSkinEndTime() => _chatSkinEndTime.IsSet = false;

    /// <summary>
    /// Has neither a Specified nor a Reset member; emptying the list makes it count as unset.
    /// </summary>
    public List<int> StrategicWeaponMetaId { get; set; } = [];

    internal override void Fields(ref FieldCodec codec)
    {
        // The numbers, not the order of the declarations, identify the values, so a new value
        // takes an unused number and the existing ones stay as they are.
        codec.Value(1, ref _uid);
        codec.Value(2, ref _serverId);
        codec.Value(3, ref _allianceId);
        codec.Value(4, ref _world);
        codec.Value(5, ref _alliance);
        codec.Value(6, ref _name);
        codec.Value(7, ref _ico);
        codec.Value(8, ref _serverName);
        codec.Value(9, ref _allianceTag);
        codec.Value(10, ref _pftoken);
        codec.Value(11, ref _fromUid);
        codec.Value(12, ref _version);
        codec.Value(13, ref _ptUserId);
        codec.Value(14, ref _avatarSkin);
        codec.Value(15, ref _avatarSkinEndTime);
        codec.Value(16, ref _chatSkin);
        codec.Value(17, ref _chatSkinEndTime);
        // The list goes to the codec as an object, unlike the fields above, which go by ref; the
        // codec can fill it but not exchange it.
        codec.Packed(18, StrategicWeaponMetaId);
    }

    /// <summary>
    /// Reads the message at the time of each call, so a value kept from isset stays current after a
    /// Reset.
    /// </summary>
    public readonly struct Isset(ChatLoginReq of)
    {
        public bool uid => of.UidSpecified;
        public bool serverId => of.ServerIdSpecified;
        public bool allianceId => of.AllianceIdSpecified;
        public bool world => of.WorldSpecified;
        public bool alliance => of.AllianceSpecified;
        public bool name => of.NameSpecified;
        public bool ico => of.IcoSpecified;
        public bool serverName => of.ServerNameSpecified;
        public bool allianceTag => of.AllianceTagSpecified;
        public bool pftoken => of.PftokenSpecified;
        public bool fromUid => of.FromUidSpecified;
        public bool version => of.VersionSpecified;
        public bool ptUserId => of.PtUserIdSpecified;
        public bool avatarSkin => of.AvatarSkinSpecified;
        public bool avatarSkinEndTime => of.AvatarSkinEndTimeSpecified;
        public bool chatSkin => of.ChatSkinSpecified;
        public bool chatSkinEndTime => of.ChatSkinEndTimeSpecified;
        /// <summary>
        /// Goes by the count, so an empty list that was assigned on purpose looks the same as one
        /// that was never touched.
        /// </summary>
        public bool strategicWeaponMetaId => of.StrategicWeaponMetaId.Count > 0;
    }
}
