using System;
using System.Net;
using System.Net.Http;

namespace Cinderhold.Engine;

/// <summary>The system's proxy, except for addresses on this machine, which a proxy cannot reach.</summary>
public sealed class OutsideProxy : IWebProxy
{
    public static readonly OutsideProxy Instance = new();

    public ICredentials? Credentials
    {
        get => HttpClient.DefaultProxy.Credentials;
        set => HttpClient.DefaultProxy.Credentials = value;
    }

    public bool IsBypassed(Uri host) => WebAddress.IsLocal(host) || HttpClient.DefaultProxy.IsBypassed(host);

    public Uri? GetProxy(Uri destination) => IsBypassed(destination) ? null : HttpClient.DefaultProxy.GetProxy(destination);
}
