namespace Ashgrove.Protocol.Structure;

/// <summary>A single number: the user id of the player whose friendship ended.</summary>
public class Int64Resp : ChatMessage
{
    private Field<long> _param;

    public Int64Resp()
    {
    }

    public Int64Resp(long param) => Param = param;

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public long Param { get => _param.Value; set => _param.Set(value); }
    public bool ParamSpecified => _param.IsSet;
    public void ResetParam() => _param.IsSet = false;

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _param);
    }

    public readonly struct Isset(Int64Resp of)
    {
        public bool Param => of.ParamSpecified;
    }
}
