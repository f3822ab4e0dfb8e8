using Chat;
using Google.Protobuf;

namespace Ashgrove.Protocol.Structure;

/// <summary>A message of the chat: it names its fields once, in the order of their numbers.</summary>
public abstract class ChatMessage : MessageBase
{
    internal abstract void Fields(ref FieldCodec codec);

    public override void Encode(CodedOutputStream writer)
    {
        var codec = new FieldCodec(writer);
        Fields(ref codec);
    }

    /// <summary>Empties the collections; other fields keep their values unless new ones come.</summary>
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
