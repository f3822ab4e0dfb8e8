/*
 * Addresses a chat message to a game server by its id. The id is a Field with a presence flag, and
 * the nested ChatInfo is optional, with null for a missing one.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>Sends a message to all players of a game server.</summary>
public class SendMessage2WorldReq : ChatMessage
{
    private Field<int> _serverId;

    public SendMessage2WorldReq()
    {
    }

    public SendMessage2WorldReq(int serverId, ChatInfo? chatInfo)
    {
        (ServerId, ChatInfo) = (serverId, chatInfo);
    }

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    /// <summary>
    /// An id of 0 and an unset id read the same here; ServerIdSpecified tells them apart.
    /// </summary>
    public int ServerId { get => _serverId.Value; set => _serverId.Set(value); }
    public bool ServerIdSpecified => _serverId.IsSet;
    public void ResetServerId() => _serverId.IsSet = false;

    public ChatInfo? ChatInfo { get; set; }

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _serverId);
        codec.Message(2, ChatInfo, message => ChatInfo = message);
    }

    public readonly struct Isset(SendMessage2WorldReq of)
    {
        public bool serverId => of.ServerIdSpecified;
        public bool chatInfo => of.ChatInfo != null;
    }
}
