namespace Ashgrove.Protocol.Structure;

/// <summary>The answer that a broadcast was sent.</summary>
public class TrumpetResp : ChatMessage
{
    internal override void Fields(ref FieldCodec codec)
    {
    }
}
