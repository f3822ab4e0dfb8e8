using System;
using Cinderhold;
using Communication;

/// <summary>
/// Keeps a player connected to the game server. After a broken connection, a new one resumes the session: each side sends again
/// what the other has not received.
/// </summary>
public sealed class GameConnection
{
    /// <summary>The interval at which <see cref="Beat"/> must be called.</summary>
    public const float SecondsBetweenBeats = 3;

    private const int SilenceBeforeEnd = 12000, BeatsForLogin = 4;

    private enum Stage { Idle, Connecting, LoggingIn, In, Closing }

    private readonly string _address, _token;
    private readonly long _userId;
    private readonly DefaultCommunicationMessageFactory _factory;
    private readonly CommunicationManager _manager;
    private readonly GameMessages _codes = new();
    private readonly OpenRequests _requests;
    private readonly string _session = Guid.NewGuid().ToString();
    private Stage _stage;
    private int _beats;
    private bool _wasIn, _comesBackAtOnce;

    /// <param name="address">The server's host and port as named at the login, such as "127.0.0.1:4000".</param>
    /// <param name="channelFor">Creates the channel; null uses a socket.</param>
    public GameConnection(string address, long userId, string token, Func<IDataDecoder, IChannel>? channelFor)
    {
        _address = address;
        _userId = userId;
        _token = token;
        _factory = new DefaultCommunicationMessageFactory();
        _factory.protocolFactory = _codes;
        var channel = channelFor != null ? channelFor(_factory) : new SocketClient(_factory);
        _manager = new CommunicationManager(channel, _factory, null, new NoHandlerMessageBroadcaster(), SilenceBeforeEnd);
        _requests = new OpenRequests(_manager, _codes);
        _manager.RegisterMessageHandler(Envelope.AnswerSignature, _requests);
        On<GcLogin>(OnLogin);
        On<GcHeartbeat>(beat => SetClock(beat.ServerTime));
        _manager.AddListener(OnAction);
    }

    public CommunicationManager Manager => _manager;

    /// <summary>True while the player is connected and logged in.</summary>
    public bool IsIn => _stage == Stage.In;

    /// <summary>Called after each login. Its argument is false for the first login and true for all later ones.</summary>
    public Action<bool>? CameIn;

    /// <summary>Called when a player who was logged in has lost the connection.</summary>
    public Action? WentOut;

    /// <summary>True after the server has refused the login; no further attempt is made.</summary>
    public bool IsRefused { get; private set; }

    /// <summary>True while a request has no answer yet.</summary>
    public bool IsAsking => !_requests.IsEmpty;

    /// <summary>True while the server cannot store what the player does. The requests are sent again with each heartbeat.</summary>
    public bool IsNotStored => _requests.AreNotStored;

    /// <summary>Registers the handler of a message class that the server sends without a request.</summary>
    public void On<T>(Action<T> handle) where T : GameMessage, new()
    {
        _codes.Add<T>();
        _manager.RegisterMessageHandler(typeof(T).Name, new Handler(body => handle((T)body)));
    }

    /// <summary>Sends a message that gets no answer. It is sent again after a reconnection, but not after a restart of the server.</summary>
    public void Send(GameMessage message) => _manager.SendMessage(new Envelope(message), false, true);

    /// <summary>Sends a request, now or after the next login, until it is answered or refused.</summary>
    /// <param name="refused">Called with the key of the text that gives the reason.</param>
    public void Ask<TAnswer>(Request<TAnswer> request, Action<TAnswer> answered, Action<string> refused) where TAnswer : WireRecord, new() =>
        _requests.Add(request, answer =>
        {
            if (answer.Refusal == "") answered((TAnswer)answer.Body);
            else refused(answer.Refusal);
        }, IsIn);

    public void Connect()
    {
        // A restarted server may use another port. Until it has one, each heartbeat looks again.
        string address = ClientConfig.GetGameServer(_address);
        if (address == "") return;
        _stage = Stage.Connecting;
        _beats = 0;
        int colon = address.LastIndexOf(':');
        _manager.TryConnect(address.Substring(0, colon), int.Parse(address.Substring(colon + 1)));
    }

    /// <summary>Sends a heartbeat; reconnects when the connection is closed or silent, or the login takes too long.</summary>
    public void Beat()
    {
        if (IsRefused) return;
        bool takesTooLong = ++_beats > BeatsForLogin;
        switch (_stage)
        {
            case Stage.Idle:
                Connect();
                break;
            case Stage.Connecting when takesTooLong:
                _manager.CloseConnection();
                Connect();
                break;
            case Stage.LoggingIn when takesTooLong:
            case Stage.In when _manager.IsOutOfContact():
                Close();
                break;
            case Stage.In:
                SendOnThisLine(new CgHeartbeat());
                if (IsNotStored) _requests.SendAll();
                break;
        }
    }

    private static void SetClock(long serverTime)
    {
        ClientConfig.serverBaseTime = serverTime;
        ClientConfig.lastSyncOffset = RealTimer.elapsedMilliseconds;
    }

    private void SendOnThisLine(GameMessage message) => _manager.SendMessage(new Envelope(message), true, false);

    private void OnLogin(GcLogin login)
    {
        if (!login.IsAccepted)
        {
            D.warn("the game server refuses this login");
            IsRefused = true;
            Close();
            return;
        }
        _stage = Stage.In;
        SetClock(login.ServerTime);
        SendOnThisLine(new CgResume());
        if (_wasIn && login.IsNewSession)
        {
            // A restarted server cannot tell which messages were received before, so none is sent again: it might act on it twice.
            _manager.ClearSendCacheMsg();
            _factory.ResetSendSequence();
        }
        else if (!_manager.SendCacheMsg(login.OrderId) || !login.IsComplete)
        {
            D.warn("the connection was broken for too long: some messages are lost");
            _manager.ClearSendCacheMsg();
        }
        _requests.SendAll();
        CameIn?.Invoke(_wasIn);
        _wasIn = true;
    }

    private void OnAction(NetActionType type, string text)
    {
        switch (type)
        {
            case NetActionType.SocketExchangeKey:
                _stage = Stage.LoggingIn;
                break;
            case NetActionType.ConnectSuccess:
                int heard = _manager.GetProcessedServerSeq();
                SendOnThisLine(new CgLogin { UserId = _userId, Token = _token, Session = _session, ServerSequence = heard });
                break;
            case NetActionType.SocketError when _stage is Stage.LoggingIn or Stage.In:
                D.warn("game connection: {0}", text);
                Close();
                break;
            case NetActionType.ConnectFail:
            case NetActionType.SocketError when _stage == Stage.Connecting:
                _stage = Stage.Idle;
                break;
            case NetActionType.ConnectClose:
                // All errors of the closed connection have been reported by now, so a new one can begin.
                _stage = Stage.Idle;
                if (_comesBackAtOnce) Connect();
                break;
        }
    }

    private void Close()
    {
        // If the player was not logged in, the next attempt waits for the next heartbeat. Otherwise a server that rejects every
        // login would be called without a pause.
        _comesBackAtOnce = IsIn;
        _stage = Stage.Closing;
        _manager.CloseConnection();
        if (_comesBackAtOnce) WentOut?.Invoke();
    }

    private sealed class Handler(Action<WireRecord> handle) : ICommunicationMessageHandler
    {
        public void HandleMessage(object message, long responseTime) => handle(((Envelope)message).Body);
    }
}
