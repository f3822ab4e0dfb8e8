using System.Collections.Generic;

namespace Cinderhold;

public static class BuildingStatisticConst
{
    /// <summary>Gift buildings that the city's statistics leave to this machine.</summary>
    public static readonly HashSet<string> localGift = [];

    public static void ResetStatic() => localGift.Clear();
}
