/// <summary>Carries one packet from the chat server.</summary>
public sealed class GcChatTransMessage() : GameMessage(11)
{
    public byte[] Packet = [];

    public override void Declare(Fields fields) => fields.Add(1, ref Packet);
}
