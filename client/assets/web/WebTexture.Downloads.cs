using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

// The downloads shared by all web textures. One runs at a time, in the order of the requests.
public partial class WebTexture
{
    private static readonly Dictionary<string, WebTextureHttpRequest> _requestMap = [];
    /// <summary>The unfinished requests; the first one is being downloaded.</summary>
    private static readonly LinkedList<WebTextureHttpRequest> _waiting = [];

    public static string? defaultTexFolder, defaultTexName;

    /// <summary>Cancels all downloads when the game ends.</summary>
    public static void Clear()
    {
        _waiting.Clear(); // cleared first, since each download that ends would start the next one
        foreach (var request in _requestMap.Values.ToList()) request.Dispose();
        ResetStatic();
    }

    public static void ResetStatic()
    {
        _requestMap.Clear();
        _waiting.Clear();
        (defaultTexFolder, defaultTexName) = (null, null);
    }

    /// <summary>Starts the next download after this one, if this one was running.</summary>
    public static void NextRequest(WebTextureHttpRequest request)
    {
        if (_waiting.First?.Value != request) return;
        _waiting.RemoveFirst();
        _waiting.First?.Value.Send();
    }
}
