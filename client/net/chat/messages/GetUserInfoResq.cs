/*
 * Wraps one optional UserInfo, where null stands for a missing value in place of a presence flag.
 */
namespace Ashgrove.Protocol.Structure;

/// <summary>The data of a player.</summary>
public class GetUserInfoResq : ChatMessage
{
    public GetUserInfoResq()
    {
    }

    public GetUserInfoResq(UserInfo? userInfo) => UserInfo = userInfo;

    /// <summary>Tells which fields are set.</summary>
    public Isset isset => new(this);

    public UserInfo? UserInfo { get; set; }

    internal override void Fields(ref FieldCodec codec)
    {
        // A property cannot be passed by ref, so the callback is how the codec stores a message.
        codec.Message(1, UserInfo, message => UserInfo = message);
    }

    public readonly struct Isset(GetUserInfoResq of)
    {
        public bool userInfo => of.UserInfo != null;
    }
}
