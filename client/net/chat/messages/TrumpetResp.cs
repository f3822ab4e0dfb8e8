namespace Ashgrove.Protocol.Structure;

/// <summary>The broadcast is out.</summary>
public class TrumpetResp : ChatMessage
{
    internal override void Fields(ref FieldCodec codec)
    {
    }
}
