using Cinderhold.Interpreter;
using Google.Protobuf;

namespace Cinderhold;

/// <summary>Adaptor for the messages of the game connection, which scripts define.</summary>
public class ProtocolAdapter() : AdaptorFactory<IGameProtocol, ProtocolAdapter.Adaptor>(script => new Adaptor(script))
{
    public class Adaptor(ScriptObject? instance = null) : InterfaceAdaptor(instance), IGameProtocol
    {
        private ForwardedMember
            mEncode = new("Encode") { IsOpen = true },
            mDecode = new("Decode") { IsOpen = true },
            mSignatureGet = new("get_signature") { IsOwn = true, IsOpen = true },
            mMessageCodeGet = new("get_messageCode") { IsOwn = true, IsOpen = true };

        public string signature => mSignatureGet.Ask(instance, out string signature) ? signature : "";
        public int messageCode => mMessageCodeGet.Ask(instance, out int code) ? code : 0;

        public void Encode(CodedOutputStream writer) => mEncode.Call(instance, writer);
        public void Decode(CodedInputStream reader) => mDecode.Call(instance, reader);

        public override string? ToString() => instance == null ? base.ToString() : instance.Type.FullName;
    }
}
