using System;
using System.Collections.Generic;
using System.IO;
using System.Net;
using System.Net.Sockets;
using System.Text.Json;

namespace Cinderhold.Services;

/// <summary>The ports that the services used last. Restarted services use them again where they are free.</summary>
public sealed class KeptPorts
{
    private const int AnyFree = 0;

    private Dictionary<string, ushort> _ports = [];

    public static KeptPorts Read(string file)
    {
        try
        {
            return new KeptPorts { _ports = JsonSerializer.Deserialize<Dictionary<string, ushort>>(File.ReadAllBytes(file)) ?? [] };
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            return new KeptPorts();
        }
    }

    // The file is replaced as a whole, since the services may be killed while they write it.
    public void Write(string file)
    {
        File.WriteAllBytes(file + ".tmp", JsonSerializer.SerializeToUtf8Bytes(_ports));
        File.Move(file + ".tmp", file, overwrite: true);
    }

    /// <summary>Returns the service's last port if it is free, otherwise 0, for which the system chooses a free port.</summary>
    public int For(IService service)
    {
        if (!_ports.TryGetValue(service.GetType().Name, out ushort port)) return AnyFree;
        try
        {
            using var probe = new TcpListener(IPAddress.Loopback, port);
            probe.Start();
            return port;
        }
        catch (SocketException)
        {
            return AnyFree;
        }
    }

    public void Note(IService service, int port) => _ports[service.GetType().Name] = (ushort)port;
}
