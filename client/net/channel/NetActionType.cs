namespace Communication;

/// <summary>The kinds of changes of a connection's state.</summary>
public enum NetActionType
{
    Null = 0,
    ConnectStart = 1,
    ConnectSuccess = 2,
    ConnectFail = 3,
    ConnectClose = 4,
    SocketError = 5,
    SocketExchangeKey = 6,
}
