namespace Communication;

/// <summary>The line to the game server, as the main thread sees it.</summary>
public interface IChannel
{
    void TryConnect(string address, int serverPort);
    void SendMessage(IRequestPacket data);

    /// <summary>Brings over what the connection's thread has read.</summary>
    void HandleReceiveMsg();

    /// <summary>The oldest of what was brought over; null when there is none.</summary>
    object? PopHandleMsg();

    void Close();
    bool IsConnect();

    /// <summary>Asks the socket itself: 5 is healthy, what is less tells what is wrong.</summary>
    int IsRealConnected();

    bool CheckNetStateIsConnected();
    NetActionData? DequeueNetAction();
}
