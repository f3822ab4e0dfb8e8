/// <summary>Carries one packet to the chat server.</summary>
public sealed class CgChatTransMessage() : GameMessage(10)
{
    public byte[] Packet = [];

    public override void Declare(Fields fields) => fields.Add(1, ref Packet);
}
