/*
 * Three lists of ChatInfo and one of ChatPlayerInfo travel together in one message. Fields gives
 * each list to the codec under its own number, and Isset reports on the lists by reading them at
 * the moment of the call. No presence flags are kept, so a list that was never filled and one that
 * was sent empty look the same.
 */
using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>The chat history and the player's contacts.</summary>
public class ChatLoginResq : ChatMessage
{
    public ChatLoginResq()
    {
    }

    public ChatLoginResq(List<ChatInfo> worldChatInfos, List<ChatInfo> allianceChatInfos, List<ChatPlayerInfo> players,
        List<ChatInfo> playersChatInfos)
    {
        WorldChatInfos = worldChatInfos;
        AllianceChatInfos = allianceChatInfos;
        Players = players;
        PlayersChatInfos = playersChatInfos;
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    /// <summary>
    /// None of the four lists may be set to null, because Isset reads their Count without a check.
    /// </summary>
    public List<ChatInfo> WorldChatInfos { get; set; } = [];
    public List<ChatInfo> AllianceChatInfos { get; set; } = [];
    public List<ChatPlayerInfo> Players { get; set; } = [];
    public List<ChatInfo> PlayersChatInfos { get; set; } = [];

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Messages(1, WorldChatInfos);
        codec.Messages(2, AllianceChatInfos);
        codec.Messages(3, Players);
        codec.Messages(4, PlayersChatInfos);
    }

    public readonly struct Isset(ChatLoginResq of)
    {
        public bool worldChatInfos => of.WorldChatInfos.Count > 0;
        public bool allianceChatInfos => of.AllianceChatInfos.Count > 0;
        public bool players => of.Players.Count > 0;
        public bool playersChatInfos => of.PlayersChatInfos.Count > 0;
    }
}
