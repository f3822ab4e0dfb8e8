using System;
using System.Collections.Generic;
using Cinderhold;

namespace Communication;

/// <summary>
/// The main thread's side of the game connection: sends messages, caches the last ones for a reconnect, and passes received
/// messages to their handlers every frame.
/// </summary>
public class CommunicationManager
{
    public const int MaxCacheSendMsg = 80;

    /// <summary>The time per frame in seconds for handling messages.</summary>
    private const float Budget = 0.002f;

    private readonly Queue<SendCache> _sendCache = [];
    private IChannel? _channel;
    private ICommunicationMessageFactory? _messageFactory;
    private ICommunicationMessageHandlerRegistry? _messageHandlerRegistry;
    private ICommunicationMessageBroadcaster? _broadcaster;
    private int _processedServerSeq, _receiveMsgTimeout;
    private long _lastReceiveTime;
    private NetActionData? _lastAction;

    public CommunicationManager(IChannel channel, ICommunicationMessageFactory messageFactory, ICommunicationMessageHandlerRegistry? messageHandlerRegistry,
        ICommunicationMessageBroadcaster? broadcaster, int receiveMsgTimeout)
    {
        _channel = channel;
        _messageFactory = messageFactory;
        _messageHandlerRegistry = messageHandlerRegistry ?? new BaseCommunicationMessageHandlerRegistry();
        _broadcaster = broadcaster;
        _receiveMsgTimeout = receiveMsgTimeout;
        _lastReceiveTime = RealTimer.elapsedMilliseconds;
        if (AppLaunch.Instance is { } launch) launch.OnLateUpdate += UpdateMsg;
    }

    /// <summary>Raised when the state of the connection has changed, at most once per frame.</summary>
    public event Action<NetActionType, string>? NetAction;

    /// <summary>Releases the manager. The connection must be closed first.</summary>
    public void Dispose()
    {
        _receiveMsgTimeout = 0;
        _lastReceiveTime = 0;
        _processedServerSeq = 0;
        _messageHandlerRegistry?.Reset();
        _messageFactory = null;
        _messageHandlerRegistry = null;
        _broadcaster = null;
        _channel = null;
        _sendCache.Clear();
        if (AppLaunch.Instance is { } launch) launch.OnLateUpdate -= UpdateMsg;
    }

    public void RegisterMessageHandler(string signature, ICommunicationMessageHandler handler) =>
        _messageHandlerRegistry?.RegistMessageHandler(signature, handler);
    public void UnregisterMessageHandler(string signature) => _messageHandlerRegistry?.UnRegistMessageHandler(signature);
    public void AddListener(Action<NetActionType, string> callBack) => NetAction += callBack;
    public void RemoveListener(Action<NetActionType, string> callBack) => NetAction -= callBack;

    public bool IsConnect() => _channel?.IsConnect() ?? false;
    public bool IsRealConnect() => _channel?.IsRealConnected() > 4;
    public bool CheckNetStateIsConnected() => _channel?.CheckNetStateIsConnected() ?? false;
    public void TryConnect(string address, int serverPort) => _channel?.TryConnect(address, serverPort);
    public void CloseConnection() => _channel?.Close();

    /// <summary>Returns the number of the last handled response. After a reconnect the server continues with the next one.</summary>
    public int GetProcessedServerSeq() => _processedServerSeq;

    public bool IsOutOfContact() => RealTimer.elapsedMilliseconds - _lastReceiveTime >= _receiveMsgTimeout;

    /// <param name="addCache">Whether the message is cached, so that it can be sent again after a reconnect.</param>
    public void SendMessage(object message, bool withoutOrderId, bool addCache)
    {
        if (_messageFactory?.CreateCommunicationMessage(message, withoutOrderId) is not { } packet) return;
        DoSend(packet);
        if (!addCache) return;
        var entry = _sendCache.Count == MaxCacheSendMsg ? _sendCache.Dequeue() : new SendCache();
        entry.message = message;
        entry.msgPacket = packet;
        entry.HasOrderId = !withoutOrderId;
        _sendCache.Enqueue(entry);
    }

    public void DoSend(IRequestPacket request) => _channel?.SendMessage(request);

    public void ClearSendCacheMsg() => _sendCache.Clear();

    /// <summary>Sends the cached messages that the server has not received.</summary>
    /// <param name="sequenceId">The last order id that the server has received; negative if there is none.</param>
    /// <returns>False if some of these messages are no longer cached; nothing is sent then.</returns>
    public bool SendCacheMsg(int sequenceId)
    {
        foreach (var entry in _sendCache)
        {
            if (!entry.HasOrderId) continue;
            int oldest = entry.msgPacket!.GetOrderID();
            if (sequenceId < 0 ? oldest != 0 : IsAfter(oldest, sequenceId + 1)) return false;
            break;
        }
        for (int count = _sendCache.Count; count > 0; count--)
        {
            var entry = _sendCache.Dequeue();
            if (sequenceId < 0 || entry.HasOrderId && IsAfter(entry.msgPacket!.GetOrderID(), sequenceId))
                SendMessage(entry.message!, withoutOrderId: false, addCache: false);
        }
        return true;
    }

    /// <summary>
    /// Whether an order id is later than another. Order ids have 16 bits and start again at 0 after 65535, so the shorter distance
    /// decides.
    /// </summary>
    private static bool IsAfter(int orderId, int other) => (short)(orderId - other) > 0;

    /// <summary>Handles received messages. Called at the end of each frame.</summary>
    public void UpdateMsg()
    {
        if (_channel == null) return;
        _channel.HandleReceiveMsg();
        TellAction();
        float start = RealTimer.elapsedSeconds;
        // A message handler may dispose this manager, which sets the channel to null.
        while (_channel?.PopHandleMsg() is IResponsePacket packet)
        {
            HandOut(packet);
            if (RealTimer.elapsedSeconds - start > Budget) return;
        }
    }

    private void TellAction()
    {
        if (_channel!.DequeueNetAction() is not { } action || action == _lastAction) return;
        _lastAction = action;
        if (action.Type == NetActionType.SocketExchangeKey)
            SDKManager.Instance?.SendLoginFunnel(-1, -1, -1, "", "SocketExchangeSecretKey", "", "", "", "login", "");
        NetAction?.Invoke(action.Type, action.ExtParam);
    }

    private void HandOut(IResponsePacket packet)
    {
        string signature = packet.GetMessageSignature();
        var message = packet.GetData();
        var handler = _messageHandlerRegistry?.GetMessageHandler(signature);
        if (packet.GetOrderID() != 0) _processedServerSeq = packet.GetOrderID();
        _lastReceiveTime = RealTimer.elapsedMilliseconds;
        if (handler != null) handler.HandleMessage(message, packet.GetResponseTime());
        else _broadcaster?.Broadcast(signature, message);
        EventUtils.Events.NetWork.OnResvMsg.SafeInvoke(signature, message);
    }
}
