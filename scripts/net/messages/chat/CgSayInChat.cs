/// <summary>Carries a packet with a player's chat message. Unlike other packets, it is sent again until the service has answered.</summary>
public sealed class CgSayInChat() : Request<Receipt>(12)
{
    public byte[] Packet = [];

    public override void Declare(Fields fields) => fields.Add(1, ref Packet);
}
