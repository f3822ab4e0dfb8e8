using System.Net.Sockets;

namespace Communication;

/// <summary>A connect that is under way.</summary>
public class ConnectData
{
    public string ip = "";
    public int port;
    public Socket? socket;

    /// <summary>Whether the client was closed since is told by this number.</summary>
    internal int Attempt;
}
