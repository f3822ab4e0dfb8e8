using Chat;
using Google.Protobuf;

namespace Ashgrove.Protocol.Structure;

/// <summary>
/// Base class of chat messages. A message lists its fields once, in the order of their numbers, for reading and writing.
/// </summary>
public abstract class ChatMessage : MessageBase
{
    internal abstract void Fields(ref FieldCodec codec);

    public override void Encode(CodedOutputStream writer)
    {
        var codec = new FieldCodec(writer);
        Fields(ref codec);
    }

    /// <summary>Reads the message. Collections are cleared first; other fields keep their values unless the data contains them.</summary>
    public override void Decode(CodedInputStream reader)
    {
        var codec = new FieldCodec(reader);
        Fields(ref codec);
        while (codec.Next())
        {
            Fields(ref codec);
            codec.SkipUnknown();
        }
    }
}
