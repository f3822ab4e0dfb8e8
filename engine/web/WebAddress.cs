using System;
using System.Net;

namespace Cinderhold.Engine;

/// <summary>Tells where a web address leads.</summary>
public static class WebAddress
{
    /// <summary>Whether requests to an address stay on this machine.</summary>
    public static bool IsLocal(Uri address) =>
        address.DnsSafeHost == "localhost" || IPAddress.TryParse(address.DnsSafeHost, out var number) && IPAddress.IsLoopback(number);

    /// <summary>Whether nobody on the way can read or change what an address sends: https, or http on this machine.</summary>
    public static bool IsProtected(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var parsed)
        && (parsed.Scheme == Uri.UriSchemeHttps || parsed.Scheme == Uri.UriSchemeHttp && IsLocal(parsed));
}
