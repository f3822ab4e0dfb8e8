using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>Something was said to the alliance.</summary>
public class SendMessage2AllianceResp : ChatMessage
{
    public SendMessage2AllianceResp()
    {
    }

    public SendMessage2AllianceResp(List<ChatInfo> chatInfos) => ChatInfos = chatInfos;

    /// <summary>Which fields it has.</summary>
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
