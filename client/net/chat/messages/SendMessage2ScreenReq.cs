/*
 * Describes a broadcast by its target server, an optional chat message, and a text key with a list
 * of parameters. Presence is tracked in three ways: by a flag for the server id and the key, by
 * null for ChatInfo, and by the element count for the parameters. TrumpetReq embeds this message
 * whole.
 */
using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>Sends a broadcast, which appears on the screens of all players of a game server.</summary>
public class SendMessage2ScreenReq : ChatMessage
{
    private Field<int> _serverId;
    private Field<string?> _languageKey;

    public SendMessage2ScreenReq()
    {
    }

    public SendMessage2ScreenReq(int serverId, ChatInfo? chatInfo, string languageKey, List<AllianceNotifyParams> allianceNotifyParams)
    {
        ServerId = serverId;
        ChatInfo = chatInfo;
        LanguageKey = languageKey;
        AllianceNotifyParams = allianceNotifyParams;
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public int ServerId { get => _serverId.Value; set => _serverId.Set(value); }
    public bool ServerIdSpecified => _serverId.IsSet;
    public void ResetServerId() => _serverId.IsSet = false;

    public ChatInfo? ChatInfo { get; set; }

    /// <summary>The key of a notice's text.</summary>
    public string LanguageKey { get => _languageKey.Value ?? ""; set => _languageKey.Set(value); }
    public bool LanguageKeySpecified => _languageKey.IsSet;
    public void ResetLanguageKey() => _languageKey.IsSet = false;

    /// <summary>
    /// Starts as an empty list and must not become null, because Isset reads its Count.
    /// </summary>
    public List<AllianceNotifyParams> AllianceNotifyParams { get; set; } = [];

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _serverId);
        codec.Message(2, ChatInfo, message => ChatInfo = message);
        codec.Value(3, ref _languageKey);
        // The list object itself goes to the codec, which can add parameters but not swap the
        // list.
        codec.Messages(4, AllianceNotifyParams);
    }

    public readonly struct Isset(SendMessage2ScreenReq of)
    {
        public bool serverId => of.ServerIdSpecified;
        public bool chatInfo => of.ChatInfo != null;
        public bool languageKey => of.LanguageKeySpecified;
        /// <summary>
        /// Shares its name with the message's list but is a bool, so the prefix of is what selects
        /// the list.
        /// </summary>
        public bool AllianceNotifyParams => of.AllianceNotifyParams.Count > 0;
    }
}
