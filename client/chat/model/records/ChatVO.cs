/*
 * Holds the data of one message and derives from it what the chat displays. The ChatInfo
 * constructor copies the parties, the parameters and the fields packed into the source string, and
 * assigns Src_msg last, because that setter derives text and icon from the rest. TakeInvitation
 * later reuses TakeParties to turn an existing message into an invitation. Titles, times and VIP
 * state are computed on each read, so they follow the current language, server time and local
 * player.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using Ashgrove.Protocol.Structure;

namespace Cinderhold;

/// <summary>A chat message. It is identified by its time in seconds and its sender.</summary>
public partial class ChatVO : ITranslator
{
    public const int ITEM_BROADCAST_ID = 1042701;
    public const string RALLY_COLOR = "[000000]", RALLY_SUPER_COLOR = "[C50B48]";

    /// <summary>The sender of the game's own messages.</summary>
    public const long SystemUid = -1000;

    /// <summary>The key in a message's localized parameters under which the server stores the text key of the whole message.</summary>
    public const int TextKeyParam = -1;

    private const int SuperInvitationPush = 18;
    private const int Minute = 60, Hour = 3600, Day = 86400;

    public long id;
    public ChatType type;
    /// <summary>
    /// The channel's id, or in a private talk the other player's id; ChatTypeVO compares it with
    /// from_id to tell which side is the partner.
    /// </summary>
    public long typeid;

    public long from_id, from_allianceid;
    public string from_name = "", from_icon = "", from_alliancetag = "", from_avatar_skin = "", from_chat_skin = "";
    public int from_server, from_skinId;

    public long to_id, to_allianceid;
    public string to_name = "", to_icon = "", to_alliancetag = "", to_avatar_skin = "", to_chat_skin = "";
    public int to_server, to_skinId;

    public List<int>? strategicWeaponMetaIdList = [];

    /// <summary>The sender's language code.</summary>
    public string source = "";
    public long power;
    public int IsBroadCast;

    /// <summary>1 for a position on the map, 2 for a message shared by the assistant.</summary>
    public int IsBookMark;
    public int channelPushId;
    public List<string> serverParamList = [];
    public Dictionary<int, string> assenbleFormatMap = [];
    public string? packJson;
    public int _vipLevel = -1;
    public long _send_time;
    public int photo = 1;
    public bool isFreelyOverFlow, isTransFreelyOverFlow, isShowTranslation;
    public string? _msg;
    public int category, life_time, status;

    /// <summary>The server time at which the player read the message; 0 while it is unread.</summary>
    public int read_at;
    public bool _displayTime;
    public MiniHelpEnergyVO? helpEnergyVO;

    public ChatVO()
    {
    }

    public ChatVO(ChatInfo info, long typeid)
    {
        id = info.Time;
        _send_time = info.Time;
        this.typeid = typeid;
        channelPushId = info.ChannelPushId;
        // Types not listed here become PERSONAL, so a received type 4 or 5 is stored as 3.
        // Invitations get their type from TakeInvitation instead.
        type = (ChatType)info.Type is ChatType.WORLD or ChatType.ALLIANCE or ChatType.BROAD_CAST ? (ChatType)info.Type : ChatType.PERSONAL;
        TakeParties(info);
        // TakeParties leaves the sender's id alone, so it is set here, before Src_msg needs it for
        // IsSystem.
        from_id = info.FromUid;
        from_avatar_skin = info.FromAvatarSkin;
        from_chat_skin = info.FromChatSkin;
        to_avatar_skin = info.ToAvatarSkin;
        to_chat_skin = info.ToChatSkin;
        strategicWeaponMetaIdList = info.StrategicWeaponMetaId;
        serverParamList.AddRange(info.ServerParam);
        foreach (var (key, value) in info.MsgParams) assenbleFormatMap[key] = value;
        // Runs second, so a localized parameter replaces a message parameter with the same key.
        foreach (var (key, value) in info.I18nParam) assenbleFormatMap[key] = value;
        // Must come before Src_msg, whose icon and text depend on the flags and pack read here.
        ReadSource(info.Source);
        try
        {
            // With a text key the message is built in the reader's language from the server
            // parameters, and info.Message is ignored. If the setter throws, the catch empties the
            // shown text, but orgMsg keeps what was already stored.
            Src_msg = info.I18nParam.TryGetValue(TextKeyParam, out string? textKey)
                ? Language.GetContent(textKey, serverParamList.ConvertAll(ChatText.Name))
                : info.Message;
        }
        catch (Exception)
        {
            // A malformed message must not prevent the display of the others that arrived with it.
            src_msg = "";
        }
    }

    /// <summary>
    /// False while there is no player data, because the comparison is then with null.
    /// </summary>
    public bool IsSelf => from_id == ChatPlayerData.Instance?.GameUid;
    /// <summary>
    /// Ids below -1000 count as system senders too, so -1001 qualifies.
    /// </summary>
    public bool IsSystem => from_id <= SystemUid;
    public long userId => from_id;
    public string UserName => from_name;
    /// <summary>
    /// For the player's own messages the getter returns the current level and ignores the stored
    /// one. For others, -1 means no level was received, and IsVIP is then false.
    /// </summary>
    public int vipLevel { get => IsSelf ? ChatPlayerData.Local.VipLevel : _vipLevel; set => _vipLevel = value; }
    public bool IsVIP => IsSelf ? ChatPlayerData.Local.IsVipActive : vipLevel > 0;
    public long send_time { get => _send_time; set => _send_time = value; }
    public bool isAllianceInviteMessage => type == ChatType.ALLIANCE_INVITE;
    public bool HasChatSkin => !string.IsNullOrEmpty(from_chat_skin);
    public string typeTitle => "";
    public string serverId => ChatPlayerData.Local.ServerId.ToString(CultureInfo.InvariantCulture);

    /// <summary>True if the time is shown above this message.</summary>
    public bool displayTime { get => _displayTime; set => _displayTime = value; }

    public bool IsAllianceSuperInvitation => Push?.type == SuperInvitationPush;

    public string? msg { get => _msg; set => _msg = value; }
    /// <summary>
    /// Shares its field with msg, so writing either one changes both.
    /// </summary>
    public string? Trans_msg { get => _msg; set => _msg = value; }
    public bool HasTranslation => !string.IsNullOrEmpty(_msg);
    /// <summary>
    /// The setter stores the wish, but the getter stays false for own messages and until a
    /// translation exists.
    /// </summary>
    public bool IsShowTranslation { get => !IsSelf && HasTranslation && isShowTranslation; set => isShowTranslation = value; }
    public bool IsTranslating { get; set; }
    public float ItemHeight { get; set; }
    public float ItemTransHeight { get; set; }
    public string? From_lang { get; set; }
    public bool CanTranslation { get; set; }
    public bool CanShowTips { get; set; }

    public string title
    {
        // The sender is checked before the type, so a system message in the alliance channel is
        // titled with the system's name.
        get => IsSystem ? SystemName : type switch
        {
            ChatType.ALLIANCE_INVITE => Language.GetContent("chat.type.invitealliance.name"),
            ChatType.ALLIANCE => from_name,
            _ => UiUtils.AddBrackets(from_alliancetag, from_name),
        };
        set { }
    }

    /// <summary>
    /// An age of 150 seconds gives 150 / 60 = 2 minutes. Ages below a minute, and negative ones
    /// when the send time is ahead of the server time, give 1. From 3600 seconds the clock time is
    /// shown, and from 86400 the date as well.
    /// </summary>
    public string mesageTime => (TimeUtils.ServerTime - send_time) switch
    {
        < Hour and var age => Language.GetContent("common.ago.minutes", Math.Max(1, age / Minute).ToString(CultureInfo.InvariantCulture)),
        < Day => LocalTime("HH:mm"),
        _ => LocalTime("yyyy-MM-d HH:mm"),
    };

    internal static string SystemName => Language.GetContent("chat.system.playername");

    /// <summary>
    /// Looked up on each access; null when the message has no positive push id, which makes
    /// IsAllianceSuperInvitation false.
    /// </summary>
    internal ChannelPush_XQBMeta? Push =>
        channelPushId > 0 ? ChannelPush_XQBMeta.Get(channelPushId.ToString(CultureInfo.InvariantCulture)) : null;

    private string LocalTime(string format) =>
        DateTimeOffset.FromUnixTimeSeconds(Math.Max(0, send_time)).ToLocalTime().ToString(format, CultureInfo.InvariantCulture);

    /// <summary>
    /// Shared by the constructor and TakeInvitation. It does not touch from_id or the avatar and
    /// chat skins, so an invitation keeps those of the message it replaces.
    /// </summary>
    private void TakeParties(ChatInfo info)
    {
        from_name = ChatText.Name(info.FromName);
        from_icon = info.FromIco;
        from_server = info.FromServerId;
        (from_allianceid, from_alliancetag) = (info.FromAllianceId, ChatText.Plain(info.FromAllianceTag));
        to_id = info.ToUid;
        to_name = ChatText.Name(info.ToName);
        to_icon = info.ToIco;
        to_server = info.ToServerId;
        (to_allianceid, to_alliancetag) = (info.ToAllianceId, ChatText.Plain(info.ToAllianceIdTag));
    }

    // The format is: language & VIP level & power & skin & broadcast flag & bookmark flag & pack. The pack itself may contain "&".
    private void ReadSource(string text)
    {
        // The limit of 7 keeps the pack whole: in "en&3&1200&5&0&1&a&b" the last field is "a&b".
        string[] fields = text.Split('&', 7);
        source = fields[0];
        // With a language alone the fields keep their initial values, so from_skinId stays 0;
        // further on, a missing or unreadable skin gives -1.
        if (fields.Length == 1) return;
        _vipLevel = Number(1, -1);
        power = Number(2, 0L);
        from_skinId = Number(3, -1);
        IsBroadCast = Number(4, 0);
        IsBookMark = Number(5, 0);
        packJson = fields.Length > 6 ? fields[6] : null;

        // The type comes from the default, so 0L makes power parse as a long. A missing, malformed
        // or overflowing field yields the default instead of throwing.
        T Number<T>(int index, T otherwise) where T : IParsable<T> =>
            index < fields.Length && T.TryParse(fields[index], CultureInfo.InvariantCulture, out var number) ? number : otherwise;
    }
}
