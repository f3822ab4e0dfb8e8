using Cinderhold;
using Google.Protobuf;

/// <summary>Carries one message or one answer over the game connection. An answer has the same code as its request.</summary>
public sealed class Envelope : WireRecord, IGameProtocol
{
    /// <summary>The signature of all answers. The signature of a message is the name of its class.</summary>
    public const string AnswerSignature = "GcAnswer";

    /// <summary>The refusal of a request that could not be stored, for instance on a full disk. The game sends it again later.</summary>
    public const string NotStored = "line_not_stored";

    /// <summary>The number that connects an answer with its request; 0 for other messages.</summary>
    public long RequestId;

    /// <summary>If the request was refused, the key of the text that gives the player the reason; otherwise empty.</summary>
    public string Refusal = "";

    public Envelope(GameMessage message) : this(message.Code, message)
    {
    }

    public Envelope(int code, WireRecord body)
    {
        messageCode = code;
        Body = body;
    }

    public WireRecord Body { get; }
    public int messageCode { get; }
    public string signature => Body is GameMessage ? Body.GetType().Name : AnswerSignature;

    public override void Declare(Fields fields)
    {
        fields.Add(1, ref RequestId);
        fields.Add(2, ref Refusal);
        fields.Add(3, Body);
    }

    public void Encode(CodedOutputStream writer) => Fields.Write(this, writer);
    public void Decode(CodedInputStream reader) => Fields.Read(this, reader);
}
