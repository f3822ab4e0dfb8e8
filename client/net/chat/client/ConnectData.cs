using System;
using System.Net.Sockets;

namespace GameBase;

/// <summary>The data of a connection attempt.</summary>
public class ConnectData
{
    public string ip = "";
    public int port;
    public int serverId;
    public bool isProxy;
    public Socket socket = null!;
    public Action? onConnectCallback;
}
