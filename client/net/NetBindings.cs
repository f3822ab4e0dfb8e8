/*
 * Registers with the caller's list the network types that scripts may use, from waiting buttons
 * and HTTP to the game connection. Nothing is created or connected here; scripts reach an open
 * connection through NetFacade, which forwards to the CommunicationManager they set.
 */
namespace Cinderhold;

/// <summary>Allows scripts to use members of the network classes.</summary>
internal static class NetBindings
{
    public static void AddTo(BindingList list)
    {
        list.Whole(typeof(NetWaitBtn));
        list.Whole(typeof(NetWaitingBtn));
        list.Whole(typeof(WWWResponse));
        list.Whole(typeof(HttpMethodEnum));
        list.Whole(typeof(Tessary.Http.EngineWebHttp)); // checks the address with ScriptReach

        // The game connection
        list.Whole(typeof(NetFacade));
        list.Whole(typeof(IGameProtocol));
        list.Whole(typeof(IGameProtocolFactory));
        list.Whole(typeof(ICommunicationUpdateFacade));
        list.Whole(typeof(IUpdateFacade));
        // The manager's constructor needs an IChannel, which SocketClient implements, so scripts
        // must reach both to build a connection for NetFacade.SetCommunication.
        list.Whole(typeof(Communication.CommunicationManager));
        list.Whole(typeof(Communication.SocketClient));
        list.Whole(typeof(Communication.IChannel));
        list.Whole(typeof(Communication.NetActionType));
        list.Whole(typeof(Communication.DefaultCommunicationMessageFactory));
        list.Whole(typeof(Communication.ICommunicationMessageFactory));
        // Decode runs on the connection's reading thread, not the main thread; an exception from
        // it drops that frame and reading goes on.
        list.Whole(typeof(Communication.IDataDecoder));
        // The manager creates this registry itself when its constructor is given null.
        list.Whole(typeof(Communication.BaseCommunicationMessageHandlerRegistry));
        list.Whole(typeof(Communication.ICommunicationMessageHandlerRegistry));
        list.Whole(typeof(Communication.ICommunicationMessageHandler));
        list.Whole(typeof(Communication.ICommunicationMessageBroadcaster));
        list.Whole(typeof(ProtoDef));
        list.Whole(typeof(Chat.MessageBase));
        list.Whole(typeof(Google.Protobuf.CodedStreams));
        list.Whole(typeof(Google.Protobuf.CodedInputStream));
        list.Whole(typeof(Google.Protobuf.CodedOutputStream));
        list.Whole(typeof(Google.Protobuf.WireFormat));
        list.Whole(typeof(Google.Protobuf.ByteString));

        // Types that only occur as parameters or results of the members above
        list.PassOn(typeof(ISigner));
        list.PassOn(typeof(Communication.IRequestPacket));
        list.PassOn(typeof(Communication.IResponsePacket));
        // Returned by IChannel.DequeueNetAction; NetAction listeners receive just its type and
        // text.
        list.PassOn(typeof(Communication.NetActionData));
    }
}
