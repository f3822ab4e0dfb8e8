using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Reports what happens in the game. No analytics service is connected: the events end here.</summary>
public static partial class DataCountUtils
{
    public static void SetErrorEvent(string tag, string error) => SetEvent("ErrorLog", new Dictionary<string, object?> { ["tag"] = tag, ["error"] = error });

    public static void SetEvent(string actionId, Dictionary<string, object?>? paramMap = null)
    {
    }
}
