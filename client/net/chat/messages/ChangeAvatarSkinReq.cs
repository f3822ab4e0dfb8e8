namespace Ashgrove.Protocol.Structure;

/// <summary>Reports that the player has changed the frame of his photo.</summary>
public class ChangeAvatarSkinReq : ChatMessage
{
    private Field<string?> _skinId;

    public ChangeAvatarSkinReq()
    {
    }

    public ChangeAvatarSkinReq(string skinId) => SkinId = skinId;

    /// <summary>Tells which fields are set.</summary>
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
