/*
 * Stages of the chat connection; NetClient.Update handles no packets during
 * ConnectStateConnecting.
 */
namespace GameBase;

public enum EClientConnectState
{
    ConnectStateNone = 0,
    ConnectStateCanConnect = 1,
    ConnectStateConnecting = 2,
    ConnectStateConnected = 3,
    ConnectStateBreak = 4,
    ConnectStateFailed = 5,
}
