using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>A message that was sent to the player's alliance.</summary>
public class SendMessage2AllianceResp : ChatMessage
{
    public SendMessage2AllianceResp()
    {
    }

    public SendMessage2AllianceResp(List<ChatInfo> chatInfos) => ChatInfos = chatInfos;

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public List<ChatInfo> ChatInfos { get; set; } = [];

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Messages(1, ChatInfos);
    }

    public readonly struct Isset(SendMessage2AllianceResp of)
    {
        public bool chatInfos => of.ChatInfos.Count > 0;
    }
}
