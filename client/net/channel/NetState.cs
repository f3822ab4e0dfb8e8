/*
 * Stages of the game connection; SocketClient falls back to NetIdle when closed or failed.
 */
namespace Communication;

public enum NetState
{
    NetIdle = 0,
    NetConnecting = 1,
    NetConnected = 2,
}
