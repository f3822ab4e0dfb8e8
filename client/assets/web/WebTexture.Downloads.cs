using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

/// <summary>The downloads that all holders share. One runs at a time, in the order in which they were asked for.</summary>
public partial class WebTexture
{
    private static readonly Dictionary<string, WebTextureHttpRequest> _requestMap = [];
    /// <summary>What is not there yet; the first one is on its way.</summary>
    private static readonly LinkedList<WebTextureHttpRequest> _waiting = [];

    public static string? defaultTexFolder, defaultTexName;

    /// <summary>Ends all downloads, when the game ends.</summary>
    public static void Clear()
    {
        _waiting.Clear(); // or each that ends would start the next
        foreach (var request in _requestMap.Values.ToList()) request.Dispose();
        ResetStatic();
    }

    public static void ResetStatic()
    {
        _requestMap.Clear();
        _waiting.Clear();
        (defaultTexFolder, defaultTexName) = (null, null);
    }

    /// <summary>Starts the download after the given one, if that was the one on its way.</summary>
    public static void NextRequest(WebTextureHttpRequest request)
    {
        if (_waiting.First?.Value != request) return;
        _waiting.RemoveFirst();
        _waiting.First?.Value.Send();
    }
}
