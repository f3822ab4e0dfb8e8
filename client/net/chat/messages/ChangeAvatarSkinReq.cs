namespace Ashgrove.Protocol.Structure;

/// <summary>The player has another frame.</summary>
public class ChangeAvatarSkinReq : ChatMessage
{
    private Field<string?> _skinId;

    public ChangeAvatarSkinReq()
    {
    }

    public ChangeAvatarSkinReq(string skinId) => SkinId = skinId;

    /// <summary>Which fields it has.</summary>
    public Isset isset => new(this);

    public string SkinId { get => _skinId.Value ?? ""; set => _skinId.Set(value); }
    public bool SkinIdSpecified => _skinId.IsSet;
    public void ResetSkinId() => _skinId.IsSet = false;

    internal override void Fields(ref FieldCodec codec)
    {
        codec.Value(1, ref _skinId);
    }

    public readonly struct Isset(ChangeAvatarSkinReq of)
    {
        public bool skinId => of.SkinIdSpecified;
    }
}
