/*
 * Carries one chat line or game notice together with who sent it and who receives it. Single
 * values sit in Fields with a set flag, reached through the properties and their Specified and
 * Reset members; lists and dictionaries have no flag and count as set when they aren't empty.
 * Fields passes all of them to the codec under the numbers 1 to 25, and isset shows the same state
 * under lower-case names. ChannelDelivery holds a list of these messages.
 */
using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>A chat message with its sender and receiver.</summary>
public class ChatInfo : ChatMessage
{
    /// <summary>
    /// Grouped by type, not by number; Fields alone decides under which number each value goes.
    /// </summary>
    private Field<int> _type, _fromServerId, _toServerId, _channelPushId;
    private Field<long> _fromUid, _fromAllianceId, _toUid, _toAllianceId, _time;
    private Field<string?> _fromName, _fromIco, _fromAllianceTag, _toName, _toIco, _toAllianceIdTag, _message, _source, _fromAvatarSkin,
        _fromChatSkin, _toAvatarSkin, _toChatSkin;

    public ChatInfo()
    {
    }

    /// <summary>
    /// The parameters follow the field numbers 1 to 25. Long runs share a type, such as the four
    /// skins, so the compiler won't notice swapped arguments; named arguments make a call easier to
    /// check.
    /// </summary>
    public ChatInfo(int type, long fromUid, string fromName, string fromIco, int fromServerId, long fromAllianceId, string fromAllianceTag,
        long toUid, string toName, string toIco, int toServerId, long toAllianceId, string toAllianceIdTag, long time, string message, string source,
        int channelPushId, Dictionary<int, string> msgParams, Dictionary<int, string> i18nParam, List<string> serverParam, string fromAvatarSkin,
        string fromChatSkin, string toAvatarSkin, string toChatSkin, List<int> strategicWeaponMetaId)
    {
        // Each assignment goes through a property and so calls Set, even for 0 or null. A caller
        // who wants some values to stay unset must use the empty constructor and assign the rest.
        Type = type;
        FromUid = fromUid;
        FromName = fromName;
        FromIco = fromIco;
        FromServerId = fromServerId;
        FromAllianceId = fromAllianceId;
        FromAllianceTag = fromAllianceTag;
        ToUid = toUid;
        ToName = toName;
        ToIco = toIco;
        ToServerId = toServerId;
        ToAllianceId = toAllianceId;
        ToAllianceIdTag = toAllianceIdTag;
        Time = time;
        Message = message;
        Source = source;
        ChannelPushId = channelPushId;
        // The collections are kept, not copied, so later changes by the caller show up in the
        // message. Null would replace the initial empty collection, and isset would then throw
        // when it reads Count.
        MsgParams = msgParams;
        I18nParam = i18nParam;
        ServerParam = serverParam;
        FromAvatarSkin = fromAvatarSkin;
        FromChatSkin = fromChatSkin;
        ToAvatarSkin = toAvatarSkin;
        ToChatSkin = toChatSkin;
        StrategicWeaponMetaId = strategicWeaponMetaId;
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public int Type { get => _type.Value; set => _type.Set(value); }
    public bool TypeSpecified => _type.IsSet;
    /// <summary>
    /// Like the other Reset methods here, this assigns only the flag and not the value, so test the
    /// Specified property instead of comparing the value with 0 or an empty string.
    /// </summary>
    public void ResetType() => _type.IsSet = false;

    public long FromUid { get => _fromUid.Value; set => _fromUid.Set(value); }
    public bool FromUidSpecified => _fromUid.IsSet;
    public void ResetFromUid() => _fromUid.IsSet = false;

    /// <summary>
    /// Null reads as an empty string, as with the other texts of this message, so callers can use
    /// the result without a null check.
    /// </summary>
    public string FromName { get => _fromName.Value ?? ""; set => _fromName.Set(value); }
    public bool FromNameSpecified => _fromName.IsSet;
    public void ResetFromName() => _fromName.IsSet = false;

    public string FromIco { get => _fromIco.Value ?? ""; set => _fromIco.Set(value); }
    public bool FromIcoSpecified => _fromIco.IsSet;
    public void ResetFromIco() => _fromIco.IsSet = false;

    public int FromServerId { get => _fromServerId.Value; set => _fromServerId.Set(value); }
    public bool FromServerIdSpecified => _fromServerId.IsSet;
    public void ResetFromServerId() => _fromServerId.IsSet = false;

    public long FromAllianceId { get => _fromAllianceId.Value; set => _fromAllianceId.Set(value); }
    public bool FromAllianceIdSpecified => _fromAllianceId.IsSet;
    public void ResetFromAllianceId() => _fromAllianceId.IsSet = false;

    public string FromAllianceTag { get => _fromAllianceTag.Value ?? ""; set => _fromAllianceTag.Set(value); }
    public bool FromAllianceTagSpecified => _fromAllianceTag.IsSet;
    public void ResetFromAllianceTag() => _fromAllianceTag.IsSet = false;

    /// <summary>The receiver's user id; 0 for a message to a whole channel.</summary>
    public long ToUid { get => _toUid.Value; set => _toUid.Set(value); }
    /// <summary>
    /// An unset receiver can't be told from a channel message by ToUid alone, as 0 stands for the
    /// channel; this flag shows whether a value was given.
    /// </summary>
    public bool ToUidSpecified => _toUid.IsSet;
    public void ResetToUid() => _toUid.IsSet = false;

    public string ToName { get => _toName.Value ?? ""; set => _toName.Set(value); }
    public bool ToNameSpecified => _toName.IsSet;
    public void ResetToName() => _toName.IsSet = false;

    public string ToIco { get => _toIco.Value ?? ""; set => _toIco.Set(value); }
    public bool ToIcoSpecified => _toIco.IsSet;
    public void ResetToIco() => _toIco.IsSet = false;

    public int ToServerId { get => _toServerId.Value; set => _toServerId.Set(value); }
    public bool ToServerIdSpecified => _toServerId.IsSet;
    public void ResetToServerId() => _toServerId.IsSet = false;

    public long ToAllianceId { get => _toAllianceId.Value; set => _toAllianceId.Set(value); }
    public bool ToAllianceIdSpecified => _toAllianceId.IsSet;
    public void ResetToAllianceId() => _toAllianceId.IsSet = false;

    /// <summary>
    /// The counterpart of FromAllianceTag in spite of the different name: it takes the same place
    /// among the receiver's values.
    /// </summary>
    public string ToAllianceIdTag { get => _toAllianceIdTag.Value ?? ""; set => _toAllianceIdTag.Set(value); }
    public bool ToAllianceIdTagSpecified => _toAllianceIdTag.IsSet;
    public void ResetToAllianceIdTag() => _toAllianceIdTag.IsSet = false;

    /// <summary>The server's time when the message was sent. It also serves as the message's id.</summary>
    public long Time { get => _time.Value; set => _time.Set(value); }
    /// <summary>
    /// As the time doubles as the message's id, a message without it can't be identified.
    /// ChatLoginReq sends such times back to tell how far the player has read.
    /// </summary>
    public bool TimeSpecified => _time.IsSet;
    public void ResetTime() => _time.IsSet = false;

    public string Message { get => _message.Value ?? ""; set => _message.Set(value); }
    public bool MessageSpecified => _message.IsSet;
    public void ResetMessage() => _message.IsSet = false;

    /// <summary>Further data about the sender, separated by ampersands.</summary>
    public string Source { get => _source.Value ?? ""; set => _source.Set(value); }
    public bool SourceSpecified => _source.IsSet;
    public void ResetSource() => _source.IsSet = false;

    /// <summary>The number of a game notice in its table, from 1 on; 0 for a player's message.</summary>
    public int ChannelPushId { get => _channelPushId.Value; set => _channelPushId.Set(value); }
    /// <summary>
    /// ChannelPushId 0 already means a player's message, so code that tells notices from chat can
    /// compare the number and needs this flag only to see whether it was given.
    /// </summary>
    public bool ChannelPushIdSpecified => _channelPushId.IsSet;
    public void ResetChannelPushId() => _channelPushId.IsSet = false;

    /// <summary>The parameters for the text of a notice.</summary>
    public Dictionary<int, string> MsgParams { get; set; } = [];
    /// <summary>The parameters for the text of a notice that must be translated first.</summary>
    public Dictionary<int, string> I18nParam { get; set; } = [];
    /// <summary>
    /// A plain list, so its texts are found by position, while MsgParams and I18nParam are looked
    /// up by their int keys and may have gaps.
    /// </summary>
    public List<string> ServerParam { get; set; } = [];

    public string FromAvatarSkin { get => _fromAvatarSkin.Value ?? ""; set => _fromAvatarSkin.Set(value); }
    public bool FromAvatarSkinSpecified => _fromAvatarSkin.IsSet;
    public void ResetFromAvatarSkin() => _fromAvatarSkin.IsSet = false;

    public string FromChatSkin { get => _fromChatSkin.Value ?? ""; set => _fromChatSkin.Set(value); }
    public bool FromChatSkinSpecified => _fromChatSkin.IsSet;
    public void ResetFromChatSkin() => _fromChatSkin.IsSet = false;

    public string ToAvatarSkin { get => _toAvatarSkin.Value ?? ""; set => _toAvatarSkin.Set(value); }
    public bool ToAvatarSkinSpecified => _toAvatarSkin.IsSet;
    public void ResetToAvatarSkin() => _toAvatarSkin.IsSet = false;

    public string ToChatSkin { get => _toChatSkin.Value ?? ""; set => _toChatSkin.Set(value); }
    public bool ToChatSkinSpecified => _toChatSkin.IsSet;
    public void ResetToChatSkin() => _toChatSkin.IsSet = false;

    /// <summary>
    /// Holds numbers without a set flag; clear the list to make it count as unset, as there is no
    /// Reset method for it.
    /// </summary>
    public List<int> StrategicWeaponMetaId { get; set; } = [];

    internal override void Fields(ref FieldCodec codec)
    {
        // The single values go by ref, so the codec works on the fields directly and bypasses the
        // property setters. Logic added to a setter would therefore not run for what the codec
        // does.
        codec.Value(1, ref _type);
        codec.Value(2, ref _fromUid);
        codec.Value(3, ref _fromName);
        codec.Value(4, ref _fromIco);
        codec.Value(5, ref _fromServerId);
        codec.Value(6, ref _fromAllianceId);
        codec.Value(7, ref _fromAllianceTag);
        // The receiver's values repeat the sender's six in the same order, each number 6 higher:
        // fromUid is 2 and toUid 8, fromAllianceTag is 7 and toAllianceIdTag 13.
        codec.Value(8, ref _toUid);
        codec.Value(9, ref _toName);
        codec.Value(10, ref _toIco);
        codec.Value(11, ref _toServerId);
        codec.Value(12, ref _toAllianceId);
        codec.Value(13, ref _toAllianceIdTag);
        codec.Value(14, ref _time);
        codec.Value(15, ref _message);
        codec.Value(16, ref _source);
        codec.Value(17, ref _channelPushId);
        // Collections are passed as objects, so the codec can change their contents but can't
        // replace them. Map fits the int keys and text values, the same pair that MapEntry holds.
        codec.Map(18, MsgParams);
        codec.Map(19, I18nParam);
        codec.Texts(20, ServerParam);
        // The skins stand apart from the two blocks above: first the sender's two, 21 and 22, then
        // the receiver's two, 23 and 24.
        codec.Value(21, ref _fromAvatarSkin);
        codec.Value(22, ref _fromChatSkin);
        codec.Value(23, ref _toAvatarSkin);
        codec.Value(24, ref _toChatSkin);
        codec.Packed(25, StrategicWeaponMetaId);
    }

    /// <summary>
    /// Keeps a reference to the message, so the answers follow later changes and aren't a snapshot.
    /// A default Isset has no message, and its properties throw.
    /// </summary>
    public readonly struct Isset(ChatInfo of)
    {
        public bool type => of.TypeSpecified;
        public bool fromUid => of.FromUidSpecified;
        public bool fromName => of.FromNameSpecified;
        public bool fromIco => of.FromIcoSpecified;
        public bool fromServerId => of.FromServerIdSpecified;
        public bool fromAllianceId => of.FromAllianceIdSpecified;
        public bool fromAllianceTag => of.FromAllianceTagSpecified;
        public bool toUid => of.ToUidSpecified;
        public bool toName => of.ToNameSpecified;
        public bool toIco => of.ToIcoSpecified;
        public bool toServerId => of.ToServerIdSpecified;
        public bool toAllianceId => of.ToAllianceIdSpecified;
        public bool toAllianceIdTag => of.ToAllianceIdTagSpecified;
        public bool time => of.TimeSpecified;
        public bool message => of.MessageSpecified;
        public bool source => of.SourceSpecified;
        public bool channelPushId => of.ChannelPushIdSpecified;
        /// <summary>
        /// With no flag to ask, the count decides: one entry gives true, while an empty dictionary
        /// gives false whether it was assigned or never touched.
        /// </summary>
        public bool msgParams => of.MsgParams.Count > 0;
        public bool i18nParam => of.I18nParam.Count > 0;
        public bool serverParam => of.ServerParam.Count > 0;
        public bool fromAvatarSkin => of.FromAvatarSkinSpecified;
        public bool fromChatSkin => of.FromChatSkinSpecified;
        public bool toAvatarSkin => of.ToAvatarSkinSpecified;
        public bool toChatSkin => of.ToChatSkinSpecified;
        public bool strategicWeaponMetaId => of.StrategicWeaponMetaId.Count > 0;
    }
}
