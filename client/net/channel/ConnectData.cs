using System.Net.Sockets;

namespace Communication;

/// <summary>A connection attempt in progress.</summary>
public class ConnectData
{
    public string ip = "";
    public int port;
    public Socket? socket;

    /// <summary>
    /// The number of the attempt. Closing the client raises its number, so that older attempts are recognized and dropped.
    /// </summary>
    internal int Attempt;
}
