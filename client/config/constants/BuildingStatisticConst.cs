using System.Collections.Generic;

namespace Cinderhold;

public static class BuildingStatisticConst
{
    /// <summary>Gift buildings that are counted by the client instead of the server.</summary>
    public static readonly HashSet<string> localGift = [];

    public static void ResetStatic() => localGift.Clear();
}
