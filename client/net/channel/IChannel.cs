namespace Communication;

/// <summary>The connection to the game server, as the main thread uses it.</summary>
public interface IChannel
{
    void TryConnect(string address, int serverPort);
    void SendMessage(IRequestPacket data);

    /// <summary>Moves messages that the reading thread has received to the queue of the main thread.</summary>
    void HandleReceiveMsg();

    /// <summary>Removes and returns the oldest message of the main thread's queue; null if it is empty.</summary>
    object? PopHandleMsg();

    void Close();
    bool IsConnect();

    /// <summary>Tests the socket: 5 means connected, a lower number names the failed test.</summary>
    int IsRealConnected();

    bool CheckNetStateIsConnected();
    NetActionData? DequeueNetAction();
}
