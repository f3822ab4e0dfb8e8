/*
 * Holds what the channel messages have in common: the chat messages, the key of a notice's text
 * and the parameters for that text. Derived types take over the data, isset and Fields from here.
 * The key has a set flag, while the two lists count as set when they hold an entry.
 */
using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>The base of messages that were sent to many players, and of notices of the game.</summary>
public abstract class ChannelDelivery : ChatMessage
{
    private Field<string?> _languageKey;

    protected ChannelDelivery()
    {
    }

    protected ChannelDelivery(List<ChatInfo> chatInfos, string languageKey, List<AllianceNotifyParams> allianceNotifyParams)
    {
        ChatInfos = chatInfos;
        LanguageKey = languageKey;
        AllianceNotifyParams = allianceNotifyParams;
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public List<ChatInfo> ChatInfos { get; set; } = [];

    /// <summary>The key of a notice's text.</summary>
    public string LanguageKey { get => _languageKey.Value ?? ""; set => _languageKey.Set(value); }
    public bool LanguageKeySpecified => _languageKey.IsSet;
    public void ResetLanguageKey() => _languageKey.IsSet = false;

    public List<AllianceNotifyParams> AllianceNotifyParams { get; set; } = [];

    /// <summary>
    /// A derived type that overrides this for more data has to call it as well and leave the
    /// numbers 1 to 3 alone, or the shared data would be dropped or clash.
    /// </summary>
    internal override void Fields(ref FieldCodec codec)
    {
        codec.Messages(1, ChatInfos);
        codec.Value(2, ref _languageKey);
        codec.Messages(3, AllianceNotifyParams);
    }

    public readonly struct Isset(ChannelDelivery of)
    {
        public bool chatInfos => of.ChatInfos.Count > 0;
        public bool languageKey => of.LanguageKeySpecified;
        public bool AllianceNotifyParams => of.AllianceNotifyParams.Count > 0;
    }
}
