/*
 * Collects any number of invitations in one message, each a complete
 * SendMessage2PlayerAllianceResp with its own fields.
 */
using System.Collections.Generic;

namespace Ashgrove.Protocol.Structure;

/// <summary>The player's open invitations to alliances.</summary>
public class InvatePlayerAllianceResp : ChatMessage
{
    public InvatePlayerAllianceResp()
    {
    }

    public InvatePlayerAllianceResp(List<SendMessage2PlayerAllianceResp> sendMessage2PlayerAllianceResp) =>
        SendMessage2PlayerAllianceResp = sendMessage2PlayerAllianceResp;

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    /// <summary>
    /// The property has the same name as its element type: inside List&lt;&gt; the name means the
    /// class, while in Fields and the constructor's assignment it means the property.
    /// </summary>
    public List<SendMessage2PlayerAllianceResp> SendMessage2PlayerAllianceResp { get; set; } = [];

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Messages(1, SendMessage2PlayerAllianceResp);
    }

    public readonly struct Isset(InvatePlayerAllianceResp of)
    {
        public bool sendMessage2PlayerAllianceResp => of.SendMessage2PlayerAllianceResp.Count > 0;
    }
}
